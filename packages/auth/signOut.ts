import debug from 'debug';

import { authEvents } from './authEvents';
import { requestLogout } from './requestLogout';
import { clearAllTokens, getAccessToken, mainProvider } from './tokenStore';
import { isMainTokenValid } from './tokenValidation';

const log = debug('keld:kit:AuthService');

/** Signs the user out on this device at once, then at the sign-in service. */
export async function signOut(appKey?: string) {
  const token = getAccessToken(mainProvider);
  log('Clearing tokens');
  clearAllTokens();
  authEvents.emit('AuthorizationChanged');
  await requestLogout(isMainTokenValid(token, appKey) ? token : null);
}
