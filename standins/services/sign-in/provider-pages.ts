import { findProvider } from '../feeds/auth-providers.ts';
import type { Service } from '../http/service.ts';
import { signIn } from './sessions.ts';
import { signInPage } from './sign-in-page.ts';

/** The sign-in pages of auth providers. They open in a separate browser window. */
export const providerPages: Service = {
  routes: {
    'GET /end-user-auth/v1/auth-providers/:id/authorize': request =>
      signInPage(request, findProvider(request.data, request.params.id), 'sign-in'),

    // the form of every sign-in page is sent to this route, also from the church's own site
    'POST /end-user-auth/v1/auth-providers/:id/sign-in': request => {
      const { query, body, data } = request;
      const id = new URLSearchParams(String(body)).get('person');
      return signIn(request, data.find('people', id), {
        provider: request.params.id,
        returnUrl: query.get('return_url'),
        useCookie: query.get('use_refresh_cookie') === 'true',
      });
    },
  },
};
