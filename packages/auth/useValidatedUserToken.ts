import debug from 'debug';

import { useShellContext } from '~/kit/ShellContext';

import { validateToken } from './tokenValidation';
import { useImperativeTokenRefresh } from './useImperativeTokenRefresh';

const log = debug('umo:kit:useValidatedUserToken');

interface Options {
  onValidationStart?(): void;
  onValidationSuccess?(userToken: string): void;
  onValidationError?(): void;
}

/**
 * Returns a user token that is valid for this app, after renewing it if necessary, or null if there is
 * none. With null, public data can still be read as a guest. Where a user must be signed in, use
 * `useUserLoad` or `useWrite`: a renewal without an answer doesn't make them refuse a signed-in user.
 */
export function useValidatedUserToken(options: Options = {}) {
  const { app, tokens } = useShellContext();
  const { refreshTokens } = useImperativeTokenRefresh();

  async function getValidatedUserToken(roles?: string[]): Promise<string | null> {
    const userToken = tokens.user;
    const isValid = (token?: string) => validateToken(token, roles, app.appKey, app.orgKey);
    if (!userToken || (!app.appKey && !app.orgKey)) {
      log(userToken ? 'No appKey or orgKey provided' : 'No token provided');
      return null;
    }
    if (isValid(userToken)) {
      log('Token is valid');
      return userToken;
    }
    log('Token is invalid, attempting refresh');
    options.onValidationStart?.();
    // the shell data changes for other reasons too, and then still holds the old token
    const refreshed = await refreshTokens(({ user }) => user !== userToken);
    if (!isValid(refreshed?.user)) {
      log('Failed to refresh token');
      options.onValidationError?.();
      return null;
    }
    log('Token refreshed successfully');
    options.onValidationSuccess?.(refreshed!.user!);
    return refreshed!.user!;
  }

  return { getValidatedUserToken };
}
