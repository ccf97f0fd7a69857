import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';
import { getEnvironment } from '~/kit/environment';
import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import { bearer } from '~/service/headers';

import { credentials, isCookieMode } from './cookieMode';
import { withTokenLock } from './withTokenLock';

const log = debug('keld:kit:AuthService');

/** Stored at a sign-out, until the service has answered or somebody signs in. */
const unheardKey = 'unheard_sign_out';

export const forgetSignOut = () => void removeStoredItem(unheardKey);

/** Signs the user out at the sign-in service. Never rejects: on this device they are signed out already. */
export async function requestLogout(accessToken: string | null) {
  if (isCookieMode) await setStoredItem(unheardKey, 'true');
  await withTokenLock(() => send(accessToken));
}

/**
 * Whether the browser's cookie may be used to renew a token. When the request of the last sign-out
 * failed, the cookie is still valid and would sign that user in again, so it is sent again first.
 */
export const isSignOutHeard = async () =>
  !isCookieMode || !(await getStoredItem(unheardKey)) || send(null);

async function send(accessToken: string | null) {
  const appHeaders = await GetAppHeaders().catch((): Record<string, string> => ({}));
  const installId = appHeaders['tov-user-install-id'];
  const address = `${getEnvironment().euaService}/logout`;
  log(`Request started: ${address}`);
  try {
    const response = await fetch(address, {
      method: 'POST',
      headers: {
        ...appHeaders,
        'Content-Type': 'application/json',
        ...(accessToken && { Authorization: bearer(accessToken) }),
      },
      ...(accessToken && installId && { body: JSON.stringify({ app_install_id: installId }) }),
      ...credentials,
    });
    if (response.ok) forgetSignOut();
    else log('EUA logout request failed: ', response.status);
    return response.ok;
  } catch (error) {
    log('EUA logout request error: ', error);
    return false;
  }
}
