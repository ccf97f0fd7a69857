import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useShellContext } from '~/kit/ShellContext';
import type { ShellData } from '~/kit/ShellData';
import { within } from '~/kit/utilities/within';
import { renewToken } from '~/service/refusedToken';

import { canRenew } from './refreshAccessTokens';
import { isMainTokenValid, isOfSamePerson, isUsable } from './tokenValidation';
import { useImperativeTokenRefresh } from './useImperativeTokenRefresh';

/** How long a token that is still valid waits for one that also gives access to this app. */
const accessTimeoutMs = 4000;

/**
 * Returns a function that resolves with the token of the signed-in user. People can leave a page open
 * for hours, so it renews a token that has expired. There is no token if this signs the user out. If
 * the renewal gets no answer, the old token is returned: it may still be good for some minutes.
 *
 * It also renews a token that is only for other apps, as after a change to another campus. If the new one
 * isn't for this app either, the services decide what the user may see.
 *
 * Default: the token of the platform's own provider.
 */
export function useUserToken(authProviderId = QUENTERRA_AUTH_PROVIDER_ID) {
  const { app, tokens } = useShellContext();
  const { refreshTokens } = useImperativeTokenRefresh();
  const isPlatform = authProviderId === QUENTERRA_AUTH_PROVIDER_ID;

  const tokenIn = ({ user, accessTokens }: ShellData['tokens']) =>
    isPlatform ? user : accessTokens[authProviderId];

  return async () => {
    const token = tokenIn(tokens);
    if (isPlatform && !token) return token;
    if (isUsable(token)) {
      const givesAccess = !isPlatform || isMainTokenValid(token, app.appKey, app.orgKey);
      if (givesAccess || !canRenew()) return token;
      const result = await within(accessTimeoutMs, renewToken(token!));
      return result?.renewal === 'refused' ? undefined : (result?.token ?? token);
    }
    const renewed = await refreshTokens(next => tokenIn(next) !== token);
    if (!renewed) return token;
    const newToken = tokenIn(renewed);
    // somebody else may have signed in meanwhile, who must not send what this user has entered
    return token && isOfSamePerson(token, newToken) === false ? undefined : newToken;
  };
}
