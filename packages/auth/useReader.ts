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
  /** Reads with a guest's token what the platform shows to everybody, while nobody is signed in. */
  isOpenToGuests?: boolean;
}

/**
 * Reads addresses that a service or the shell names, with the user's token of an auth provider. The
 * token goes to this provider's hosts and the platform's, and to no others. An expired token that a
 * service refuses is renewed, and the address is read again.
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

  /** The user's token, if the address may have it. */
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
