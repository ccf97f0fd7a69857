import { findProvider } from './feeds/auth-providers.ts';
import { outsideHost } from './http/origin.ts';
import type { Service } from './http/service.ts';
import { imageTemplate } from './images/resource.ts';
import { findCaller, fullName, initials } from './people.ts';
import { signInPage } from './sign-in/sign-in-page.ts';

/**
 * Simulates the website of a church that has its own user accounts. The app must treat it as a
 * foreign site, so fixtures link to it at the host `{outside}`. Only the token of the church's own
 * auth provider may be sent there.
 */
export const churchSite: Service = {
  token: 'optional',
  routes: {
    'GET /church-site/sign-in/:providerId': request => {
      const provider = findProvider(request.data, request.params.providerId);
      // for a page at the outside host, the platform is the other host
      const platform = `http://${outsideHost(request.origin)}/end-user-auth/v1`;
      const formAction = `${platform}/auth-providers/${provider.authproviderid}/sign-in`;
      return signInPage(request, provider, formAction);
    },

    'GET /church-site/account': () => ({
      headers: { 'content-type': 'text/html; charset=utf-8' },
      body: '<!doctype html><title>My account</title><h1>Harbor Members</h1><p>Here you change your e-mail address and your password.</p>',
    }),

    'GET /church-site/profile-header': ({ caller, data }) => {
      const member = findCaller(data, caller);
      return {
        headers: { 'cache-control': 'private' },
        body: {
          title: `${fullName(member)}, member`,
          subtitle: initials(member),
          image: member.picture && imageTemplate(member.picture),
        },
      };
    },
  },
};
