/** An auth provider of an app: one way to sign in. */
export interface AuthProviderRecord {
  authproviderid: string;
  /** The kind of provider: "apple", "facebook" and "google" are social ones. */
  service_name?: string;
  /** "browser" opens the sign-in page outside the app. */
  auth_handler?: string;
  auth_url?: string;
  token_url?: string;
  /** The URL for requesting a one-time code by e-mail. */
  otp_url?: string;
  /** Whether the sign-in form offers this provider. */
  enable_login?: boolean;
  title?: string;
  icon?: string;
  /** The provider's token may go to these domains and their subdomains. */
  content_domain?: string[];
}

const social = ['apple', 'facebook', 'google'];

export const excludeSocialAuthProviders = (providers: AuthProviderRecord[]) =>
  providers.filter(({ service_name }) => !social.includes(service_name ?? ''));
