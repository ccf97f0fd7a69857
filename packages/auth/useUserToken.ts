import { useShellContext } from '~/kit/ShellContext';

import { isUsable } from './tokenValidation';
import { useValidatedUserToken } from './useValidatedUserToken';

/**
 * Returns a function that resolves with the token of the signed-in user. People can leave a page open
 * for hours, so it renews a token that has expired.
 */
export function useUserToken() {
  const { tokens } = useShellContext();
  const { getValidatedUserToken } = useValidatedUserToken();

  return async () => {
    const token = tokens.user;
    return isUsable(token) ? token : (await getValidatedUserToken()) || token;
  };
}
