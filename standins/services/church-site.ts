import { findProvider } from './feeds/auth-providers.ts';
import { outsideHost } from './http/origin.ts';
import type { Service } from './http/service.ts';
import { imageTemplate } from './images/resource.ts';
import { findCaller, initials } from './people.ts';
import { findApp } from './sign-in/provider-pages.ts';
import { signInPage } from './sign-in/sign-in-page.ts';

/**
 * What a church with accounts of its own serves outside the platform. Ask for it at the host that
 * fixtures call `{outside}`, to which only the church's own token may go.
 */
export const churchSite: Service = {
  token: 'optional',
  routes: {
    'GET /church-site/sign-in/:providerId': ({ origin, params, query, data }) => {
      const { authproviderid, title } = findProvider(data, params.providerId);
      const platform = `http://${outsideHost(origin)}/end-user-auth/v1`; // from here, that is outside
      return signInPage(data, {
        title,
        app: findApp(data, query),
        action: `${platform}/auth-providers/${authproviderid}/sign-in?${query}`,
      });
    },

    'GET /church-site/profile-header': ({ caller, data }) => {
      const member = findCaller(data, caller);
      return {
        headers: { 'cache-control': 'private' },
        body: {
          title: `${member.first_name} from Harbor`,
          subtitle: initials(member),
          image: member.picture && imageTemplate(member.picture),
        },
      };
    },
  },
};
