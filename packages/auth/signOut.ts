import debug from 'debug';

import { authEvents } from './authEvents';
import { requestLogout } from './requestLogout';
import { clearAllTokens, getAccessToken, mainProvider } from './tokenStore';
import { validateToken } from './tokenValidation';

const log = debug('keld:kit:AuthService');

/** Signs the user out on this device at once, then at the sign-in service. */
export async function signOut(appKey?: string) {
  const token = getAccessToken(mainProvider);
  log('Clearing tokens');
  clearAllTokens();
  authEvents.emit('AuthorizationChanged');
  await requestLogout(validateToken(token, null, appKey) ? token : null);
}
