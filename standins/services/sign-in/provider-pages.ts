import type { App } from '../accounts.ts';
import { findProvider } from '../feeds/auth-providers.ts';
import type { Fixtures } from '../fixtures.ts';
import type { Service } from '../http/service.ts';
import { signIn } from './sessions.ts';
import { signInPage } from './sign-in-page.ts';

/** The pages on which people sign in with a provider, in a window of their own. */
export const providerPages: Service = {
  routes: {
    'GET /end-user-auth/v1/auth-providers/:id/authorize': ({ params, query, data }) =>
      signInPage(data, {
        title: findProvider(data, params.id).title,
        app: findApp(data, query),
        action: `sign-in?${query}`,
      }),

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

/** The app that people sign in to. A phone that leaves it to the browser names the root app. */
export const findApp = (data: Fixtures, query: URLSearchParams) =>
  data.find<App>('apps', query.get('branding_app_key') ?? query.get('root_app_key'));
