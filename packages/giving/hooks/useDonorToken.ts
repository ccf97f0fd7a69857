import { useUserToken } from '~/auth/useUserToken';
import { useShellContext } from '~/kit/ShellContext';
import { getGuestToken } from '~/service/guestToken';

/** Like `useUserToken`, but people who aren't signed in get the guest token. */
export function useDonorToken() {
  const { guest } = useShellContext().tokens;
  const getUserToken = useUserToken();

  return async () => (await getUserToken()) || (await getGuestToken()) || guest;
}
