import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useShellContext } from '~/kit/ShellContext';

import { isUsable } from './tokenValidation';
import { useImperativeTokenRefresh } from './useImperativeTokenRefresh';
import { useValidatedUserToken } from './useValidatedUserToken';

/**
 * Returns a function that resolves with the token of the signed-in user. People can leave a page open
 * for hours, so it renews a token that has expired. Default: the token of the platform's own provider.
 */
export function useUserToken(authProviderId = QUENTERRA_AUTH_PROVIDER_ID) {
  const { tokens } = useShellContext();
  const { getValidatedUserToken } = useValidatedUserToken();
  const { refreshTokens } = useImperativeTokenRefresh();

  return async () => {
    if (authProviderId !== QUENTERRA_AUTH_PROVIDER_ID) {
      const token = tokens.accessTokens[authProviderId];
      if (isUsable(token)) return token;
      const renewed = await refreshTokens(next => next.accessTokens[authProviderId] !== token);
      return renewed?.accessTokens[authProviderId] ?? token;
    }
    const token = tokens.user;
    return isUsable(token) ? token : (await getValidatedUserToken()) || token;
  };
}
