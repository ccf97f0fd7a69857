import { AuthService } from '~/auth/AuthService';
import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { loadScripts } from '~/kit/loadScripts';

const loadChat = async () => {
  const [{ default: store }, { logout }] = await Promise.all([
    import('~/chatCore/store/chatStore'),
    import('~/chatCore/store/session'),
  ]);
  return (isSilent: boolean) => store.dispatch(logout(isSilent));
};

/**
 * Signs the user out of the whole app. It needs no screen, so it also finishes after its page has
 * closed. In browsers the chat has a session of its own, which ends first.
 */
export async function logOut({ isSilent = false } = {}) {
  if (hostPlatform !== 'web') return dispatch({ handler: 'appUser', command: 'logOut' });
  const logOutOfChat = await loadScripts(loadChat).catch(() => undefined);
  await (logOutOfChat ? logOutOfChat(isSilent) : AuthService.logout());
}
