import type { App } from '../accounts.ts';
import type { Fixtures } from '../fixtures.ts';
import { HttpError } from '../http/http-error.ts';
import type { Service } from '../http/service.ts';

/** The ids of the platform's own providers. The app has the same ids in its code. */
export const platformProviderId = '19bc7532-7e56-440c-bd2e-171026dd5195';
export const phoneProviderId = '509d98e3-04ab-49b3-b58a-f6b468550f4d';

/**
 * A sign-in method of an organisation, such as phone or e-mail: a record in
 * `fixtures/auth-providers.json`.
 */
export interface AuthProvider {
  id: string;
  org_key: string;
  /** The id of the sign-in method. All organisations that offer it use the same id. */
  authproviderid: string;
  title: string;
  icon: string;
  color?: string;
  enable_login: boolean;
  /** Where its users change their e-mail address and password, if not in the app. */
  account_url?: string;
  /** The URL of a custom header for the user's profile. It requires the provider's own token. */
  profile_header_url?: string;
}

export const authProviders: Service = {
  token: 'optional',
  routes: {
    'GET /feeds/api/v1/auth-providers': ({ query, data }) => {
      const appKey = query.get('app_key');
      const orgKey = appKey ? data.find<App>('apps', appKey).org_key : query.get('org_key');
      if (!orgKey) throw new HttpError(400, 'The query needs an app_key or an org_key.');
      return { body: providersOf(data, orgKey).map(providerResource) };
    },
  },
};

export const providersOf = (data: Fixtures, orgKey: string) =>
  data.list<AuthProvider>('auth-providers').filter(({ org_key }) => org_key === orgKey);

export function findProvider(data: Fixtures, id: string): AuthProvider {
  const provider = data
    .list<AuthProvider>('auth-providers')
    .find(({ authproviderid }) => authproviderid === id);
  if (!provider) throw new HttpError(404, `There is no auth provider ${id}.`);
  return provider;
}

function providerResource(provider: AuthProvider) {
  const address = `{origin}/end-user-auth/v1/auth-providers/${provider.authproviderid}`;
  return {
    auth_url: `${address}/authorize`,
    token_url: `${address}/token`,
    ...(provider.authproviderid === platformProviderId && { otp_url: `${address}/otp` }),
    ...provider,
  };
}
