import type { Service } from './http/service.ts';
import { makeToken } from './token.ts';

interface TokenSettings {
  client_id: string;
  client_secret: string;
  /** How long the next tokens live. */
  life_seconds: number;
}

/** Hands out guest tokens to an app that knows its client id and secret. */
export const tokens: Service = {
  routes: {
    'POST /tokens/v1/token': ({ body, data }) => {
      const form = new URLSearchParams(typeof body === 'string' ? body : '');
      const settings = data.one<TokenSettings>('tokens');

      if (form.get('grant_type') !== 'client_credentials') {
        return refuse(400, 'unsupported_grant_type', 'The grant type must be client_credentials.');
      }
      if (
        form.get('client_id') !== settings.client_id ||
        form.get('client_secret') !== settings.client_secret
      ) {
        return refuse(401, 'invalid_client', 'The client id or secret is wrong.');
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

const refuse = (status: number, error: string, error_description: string) => ({
  status,
  body: { error, error_description },
});
