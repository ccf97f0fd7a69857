import { AuthService } from '~/auth/AuthService';
import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import i18n from '~/kit/i18n';
import { KitSnack } from '~/kit/KitComponents';

/**
 * Signs the user out of the whole app. It needs no screen, so it also finishes after its page has
 * closed. An open chat notices the sign-out by itself.
 */
export async function logOut({ isSilent = false } = {}) {
  if (hostPlatform !== 'web') return dispatch({ handler: 'appUser', command: 'logOut' });
  const signOut = AuthService.logout();
  if (!isSilent) KitSnack.show(i18n.t('messaging:loggedOut'), KitSnack.duration.SUPER_LONG);
  await signOut;
}
