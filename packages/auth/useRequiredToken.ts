import { LoadError } from '~/kit/loading/bodyOf';

import { useValidatedUserToken } from './useValidatedUserToken';

/** Returns a function that resolves with the user's token. It rejects for people who are signed out. */
export function useRequiredToken() {
  const { getValidatedUserToken } = useValidatedUserToken();
  return async () => {
    const token = await getValidatedUserToken();
    if (!token) throw new LoadError({ status: 401, data: null });
    return token;
  };
}
