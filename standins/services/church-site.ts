import { findProvider } from './feeds/auth-providers.ts';
import { outsideHost } from './http/origin.ts';
import type { Service } from './http/service.ts';
import { imageTemplate } from './images/resource.ts';
import { findCaller, fullName, initials } from './people.ts';
import { signInPage } from './sign-in/sign-in-page.ts';

/**
 * What a church with accounts of its own serves outside the platform. Ask for it at the host that
 * fixtures call `{outside}`, to which only the church's own token may go.
 */
export const churchSite: Service = {
  token: 'optional',
  routes: {
    'GET /church-site/sign-in/:providerId': call => {
      const provider = findProvider(call.data, call.params.providerId);
      const platform = `http://${outsideHost(call.origin)}/end-user-auth/v1`; // from here, that is outside
      const choice = `${platform}/auth-providers/${provider.authproviderid}/sign-in`;
      return signInPage(call, provider, choice);
    },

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
