import { findProvider } from '../feeds/auth-providers.ts';
import type { Service } from '../http/service.ts';
import { signIn } from './sessions.ts';
import { signInPage } from './sign-in-page.ts';

/** The pages on which people sign in with a provider, in a window of their own. */
export const providerPages: Service = {
  routes: {
    'GET /end-user-auth/v1/auth-providers/:id/authorize': call =>
      signInPage(call, findProvider(call.data, call.params.id), 'sign-in'),

    // a provider's page, wherever it lies, sends the person who was chosen there
    'POST /end-user-auth/v1/auth-providers/:id/sign-in': call => {
      const { query, body, data } = call;
      const id = new URLSearchParams(String(body)).get('person');
      return signIn(call, data.find('people', id), {
        returnUrl: query.get('return_url'),
        useCookie: query.get('use_refresh_cookie') === 'true',
      });
    },
  },
};
