/*
 * Exchanges a client id and secret for a guest token, in the manner of an OAuth client credentials
 * grant. The settings come from the fixtures on each request, so a changed lifetime or secret
 * counts from the next request on, while tokens already issued keep their `exp`.
 */
import type { Service } from './http/service.ts';
import { makeToken } from './token.ts';

interface TokenSettings {
  client_id: string;
  client_secret: string;
  /** The lifetime of new tokens. */
  life_seconds: number;
}

/** Issues guest tokens to an app that sends the right client id and secret. */
export const tokens: Service = {
  routes: {
    'POST /tokens/v1/token': ({ body, data }) => {
      // A body that isn't text becomes an empty form, which then fails the check of the grant type
      // with a 400.
      const form = new URLSearchParams(typeof body === 'string' ? body : '');
      const settings = data.one<TokenSettings>('tokens');

      // This check comes first: a request with both a wrong grant type and a wrong secret gets the
      // 400, not the 401.
      if (form.get('grant_type') !== 'client_credentials') {
        return oauthError(
          400,
          'unsupported_grant_type',
          'The grant type must be client_credentials.',
        );
      }
      if (
        form.get('client_id') !== settings.client_id ||
        form.get('client_secret') !== settings.client_secret
      ) {
        return oauthError(401, 'invalid_client', 'The client id or secret is wrong.');
      }
      return {
        headers: { 'cache-control': 'no-store' },
        body: {
          access_token: makeToken({ apps: {}, orgs: {} }, settings.life_seconds),
          token_type: 'Bearer',
          expires_in: settings.life_seconds,
        },
      };
    },
  },
};

const oauthError = (status: number, error: string, error_description: string) => ({
  status,
  body: { error, error_description },
});
