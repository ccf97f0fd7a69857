import { AuthService } from '~/auth/AuthService';
import { dispatch } from '~/kit/dispatch';
import { ENV, getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { emitEnvData } from '~/kit/NativeHelpers';
import { getStoredItem, setStoredItem } from '~/kit/storage';
import { clearDevice } from '~/kit/storage/clearDevice';
import { getGuestToken } from '~/service/guestToken';

/** Signs the user out and removes everything that Keld has stored on the device. */
export async function clearCache() {
  if (hostPlatform === 'web') {
    await AuthService.logout();
    await clearDevice();
  } else {
    // before the shell answers: its next command may bring the tokens of another user
    AuthService.clearAllTokens();
    AuthService.notifyAuthorizationChanged();
    const clearing = clearDevice();
    await dispatch({ handler: 'appUser', command: 'logOut' });
    await clearing;
  }
  // data that is stored from now on belongs to this environment
  await setStoredItem('environment', ENV);
}

/** Removes stored data of another environment, then sends the shell the data of this one. */
export async function initEnvironment() {
  const stored = await getStoredItem('environment');
  if (stored && stored !== ENV) await clearCache();
  await setStoredItem('environment', ENV);
  emitEnvData({
    guestToken: await getGuestToken(),
    setupUrlTemplate: getEnvironment().feedsSetupTemplateUrl,
  });
}
