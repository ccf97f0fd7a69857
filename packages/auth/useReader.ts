import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useShellContext } from '~/kit/ShellContext';
import type { ShellData } from '~/kit/ShellData';
import BaseService, { type GetOptions, type ServiceResponse } from '~/service/BaseService';
import { getGuestToken } from '~/service/guestToken';
import { isUrlAuthorizedForProviders } from '~/service/tokenHosts';

import { useAuthProvidersFromContext } from './AuthContext';
import { isUsable, validateToken } from './tokenValidation';
import { useImperativeTokenRefresh } from './useImperativeTokenRefresh';

type Request = Pick<GetOptions, 'url' | 'getFromCache' | 'revalidate' | 'signal' | 'impression'>;

interface Options {
  /** Uses the guest token when there is no valid user token. For the platform's own provider only. */
  isOpenToGuests?: boolean;
}

/**
 * Reads addresses that come from a service or the shell, with the user's token for an auth provider.
 * The token is sent only to this provider's hosts and the platform's. If a service answers 401 to an
 * expired token, the token is renewed and the request sent again.
 */
export function useReader(authProviderId?: string, { isOpenToGuests = false }: Options = {}) {
  const { app, tokens } = useShellContext();
  const { targetProviders } = useAuthProvidersFromContext();
  const { refreshTokens } = useImperativeTokenRefresh();
  const owner = targetProviders.filter(provider => provider.authproviderid === authProviderId);
  const isPlatform = authProviderId === QUENTERRA_AUTH_PROVIDER_ID;

  const tokenIn = ({ accessTokens, user }: ShellData['tokens']) =>
    (authProviderId && accessTokens[authProviderId]) || (isPlatform && user) || undefined;

  const isValid = (token?: string) =>
    isPlatform ? validateToken(token, null, app.appKey, app.orgKey) : isUsable(token);

  /** The user's token, if it may be sent to this address. */
  const tokenFor = (url: string) =>
    isUrlAuthorizedForProviders({ providers: owner, url }) ? tokenIn(tokens) : undefined;

  async function read<Body>(request: Request): Promise<ServiceResponse<Body>> {
    const get = (token?: string) =>
      BaseService.Get<Body>({
        ...request,
        token,
        appKey: app.appKey,
        authProviderId,
        targetProviders: owner,
      });

    const token = tokenFor(request.url);
    if (isOpenToGuests && isPlatform && !isValid(token)) return get(await getGuestToken(request));
    const answer = await get(token);
    if (answer.status !== 401 || !token || isValid(token)) return answer;
    const renewed = await refreshTokens(next => tokenIn(next) !== token);
    const newToken = renewed && tokenIn(renewed);
    return newToken && !request.signal?.aborted ? get(newToken) : answer;
  }

  return { read, tokenFor };
}
