/** A way to sign in, as the feeds service lists it for an app. */
export interface AuthProviderRecord {
  authproviderid: string;
  /** The kind of provider: "apple", "facebook" and "google" are social ones. */
  service_name?: string;
  /** "browser" opens the sign-in page outside the app. */
  auth_handler?: string;
  auth_url?: string;
  token_url?: string;
  /** Where a one-time code is asked for. */
  otp_url?: string;
  /** Whether people may sign in with it. */
  enable_login?: boolean;
  title?: string;
  icon?: string;
  /** The provider's token may go to these domains and their subdomains. */
  content_domain?: string[];
}

const social = ['apple', 'facebook', 'google'];

export const excludeSocialAuthProviders = (providers: AuthProviderRecord[]) =>
  providers.filter(({ service_name }) => !social.includes(service_name ?? ''));
