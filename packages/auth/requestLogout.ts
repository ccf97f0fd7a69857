import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';
import { getEnvironment } from '~/kit/environment';
import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import { isWebPage } from '~/kit/utilities/errorBodies';
import { bearer } from '~/service/headers';

import { credentials, isCookieMode } from './cookieMode';
import { withTokenLock } from './withTokenLock';

const log = debug('keld:kit:AuthService');

/** Stored from a sign-out until the service has confirmed it, or another user signs in. */
const pendingKey = 'unheard_sign_out';

export const clearPendingLogout = () => void removeStoredItem(pendingKey);

/** Tells the sign-in service about a sign-out on this device. Never rejects. */
export async function requestLogout(accessToken: string | null) {
  if (isCookieMode) await setStoredItem(pendingKey, 'true');
  await withTokenLock(() => send(accessToken));
}

/**
 * Repeats the request of the last sign-out if it failed, and returns false if it fails again. Call
 * this before you renew a token with the browser's cookie: until the service knows about the
 * sign-out, the cookie would sign the user in again.
 */
export const finishPendingLogout = async () =>
  !isCookieMode || !(await getStoredItem(pendingKey)) || send(null);

async function send(accessToken: string | null) {
  const appHeaders = await GetAppHeaders();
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
    const isDone = response.ok && !isWebPage(await response.text());
    if (isDone) clearPendingLogout();
    else log('EUA logout request failed: ', response.status);
    return isDone;
  } catch (error) {
    log('EUA logout request error: ', error);
    return false;
  }
}
