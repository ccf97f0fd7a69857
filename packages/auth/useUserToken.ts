import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useShellContext } from '~/kit/ShellContext';
import type { ShellData } from '~/kit/ShellData';

import { isOfSamePerson, isUsable } from './tokenValidation';
import { useImperativeTokenRefresh } from './useImperativeTokenRefresh';

/**
 * Returns a function that resolves with the token of the signed-in user. People can leave a page open
 * for hours, so it renews a token that has expired. There is no token if this signs the user out. If
 * the renewal gets no answer, the old token is returned: it may still be good for some minutes.
 *
 * Default: the token of the platform's own provider.
 */
export function useUserToken(authProviderId = QUENTERRA_AUTH_PROVIDER_ID) {
  const { tokens } = useShellContext();
  const { refreshTokens } = useImperativeTokenRefresh();
  const isPlatform = authProviderId === QUENTERRA_AUTH_PROVIDER_ID;

  const tokenIn = ({ user, accessTokens }: ShellData['tokens']) =>
    isPlatform ? user : accessTokens[authProviderId];

  return async () => {
    const token = tokenIn(tokens);
    if (isUsable(token) || (isPlatform && !token)) return token;
    const renewed = await refreshTokens(next => tokenIn(next) !== token);
    if (!renewed) return token;
    const newToken = tokenIn(renewed);
    // somebody else may have signed in meanwhile, who must not send what this user has entered
    return token && isOfSamePerson(token, newToken) === false ? undefined : newToken;
  };
}
