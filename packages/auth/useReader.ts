import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useShellContext } from '~/kit/ShellContext';
import type { ShellData } from '~/kit/ShellData';
import BaseService, { type GetOptions, type ServiceResponse } from '~/service/BaseService';
import { readAsGuest } from '~/service/readAsGuest';
import { isUrlAuthorizedForProviders } from '~/service/tokenHosts';

import { useAuthProvidersFromContext } from './AuthContext';
import { isUsable, validateToken } from './tokenValidation';
import { useImperativeTokenRefresh } from './useImperativeTokenRefresh';

type Request = Pick<GetOptions, 'url' | 'getFromCache' | 'revalidate' | 'signal' | 'impression'>;

interface Options {
  /** Uses the guest token if no user token is valid. Only for the platform's own provider. */
  isOpenToGuests?: boolean;
}

/**
 * Reads addresses that come from a service or the shell, with the user's token for an auth
 * provider. The token is sent only to this provider's hosts and the platform's. If a service refuses
 * it, it is renewed and the request sent again.
 */
export function useReader(authProviderId?: string, { isOpenToGuests = false }: Options = {}) {
  const { app, tokens } = useShellContext();
  const { targetProviders } = useAuthProvidersFromContext();
  const { refreshTokens } = useImperativeTokenRefresh();
  const providers = targetProviders.filter(provider => provider.authproviderid === authProviderId);
  const isPlatform = authProviderId === QUENTERRA_AUTH_PROVIDER_ID;

  const tokenIn = ({ accessTokens, user }: ShellData['tokens']) =>
    (authProviderId && accessTokens[authProviderId]) || (isPlatform && user) || undefined;

  const isValid = (token?: string) =>
    isPlatform ? validateToken(token, null, app.appKey, app.orgKey) : isUsable(token);

  /** The user's token, if it may be sent to this address. */
  const tokenFor = (url: string) =>
    isUrlAuthorizedForProviders({ providers, url }) ? tokenIn(tokens) : undefined;

  async function read<Body>(request: Request): Promise<ServiceResponse<Body>> {
    const options = {
      appKey: app.appKey,
      authProviderId,
      targetProviders: providers,
      dependsOnRoles: true,
      ...request,
    };
    const get = (token?: string) => BaseService.Get<Body>({ ...options, token });

    const token = tokenFor(request.url);
    if (isOpenToGuests && isPlatform && !isValid(token)) return readAsGuest<Body>(options);
    const response = await get(token);
    // eslint-disable-next-line no-restricted-syntax -- a church's own website refuses a token with a web page
    if (response.status !== 401 || response.renewal || !token || isValid(token)) return response;
    // the tokens of an outside host, which renews them itself
    const renewed = await refreshTokens(next => tokenIn(next) !== token);
    const newToken = renewed && tokenIn(renewed);
    if (!newToken || request.signal?.aborted) return response;
    return { ...(await get(newToken)), renewal: 'renewed' };
  }

  return { read, tokenFor };
}
