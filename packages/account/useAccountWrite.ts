import { useAuthProvidersFromContext } from '~/auth/AuthContext';
import { useUserToken } from '~/auth/useUserToken';
import { useWrite } from '~/auth/useWrite';
import { useBlockPageContext } from '~/blocks/page/BlockPageContext';
import { useShellContext } from '~/kit/ShellContext';
import BaseService from '~/service/BaseService';
import type { ServiceResponse } from '~/service/ServiceResponse';
import { isUrlAuthorizedForProviders } from '~/service/tokenHosts';

import { announceChange } from './announceChange';

type Method = 'Put' | 'Post' | 'Delete';

/** `useWrite` for the URLs that the page of an account names, with the token of that page. */
export function useAccountWrite<Name extends string>() {
  const { app } = useShellContext();
  const { authProviderId } = useBlockPageContext();
  const { targetProviders } = useAuthProvidersFromContext();
  const { running, write } = useWrite<Name>({ getToken: useUserToken(authProviderId) });

  /** The `send` of a change. */
  const request =
    (method: Method, url: string, data?: object) =>
    async (token: string): Promise<ServiceResponse> => {
      // anybody can send a link to a page with this form, which would collect passwords and codes
      if (!isUrlAuthorizedForProviders({ providers: targetProviders, url })) return { ok: false };
      return BaseService[method]({
        url,
        token,
        data,
        authProviderId,
        targetProviders,
        appKey: app.appKey,
        isCode: Boolean(data && 'code' in data),
      });
    };

  /** The same for a change that other screens show, too. */
  const announced =
    (...args: Parameters<typeof request>) =>
    async (token: string) => {
      const response = await request(...args)(token);
      if (response.ok !== false) announceChange();
      return response;
    };

  return { running, write, request, announced };
}
