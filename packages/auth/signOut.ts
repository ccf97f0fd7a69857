import debug from 'debug';

import { removeStoredItem } from '~/kit/storage';

import { dispatch } from './authEvents';
import { clearAllTokens, getAccessToken, mainProvider } from './heldTokens';
import { requestLogout } from './requestLogout';
import { validateToken } from './tokenValidation';

const log = debug('keld:kit:AuthService');

/** Signs the user out here at once, and then at the service. */
export async function signOut(appKey?: string) {
  void removeStoredItem('last_add_phone_prompt_date');
  const token = getAccessToken(mainProvider);
  log('Clearing tokens');
  clearAllTokens();
  dispatch('AuthorizationChanged');
  await requestLogout(validateToken(token, null, appKey) ? token : null);
}
