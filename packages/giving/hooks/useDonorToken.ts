import { isUsable } from '~/auth/tokenValidation';
import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { useShellContext } from '~/kit/ShellContext';
import { getGuestToken } from '~/service/guestToken';

/**
 * Returns a function that resolves with the token of the signed-in donor, or with the guest token.
 * People can leave the page open for hours, so it renews a token that has expired.
 */
export function useDonorToken() {
  const { tokens } = useShellContext();
  const { getValidatedUserToken } = useValidatedUserToken();

  return async () => {
    const token = tokens.user || tokens.guest;
    if (isUsable(token)) return token;
    const renewed = await (tokens.user ? getValidatedUserToken() : getGuestToken());
    return renewed || token;
  };
}
