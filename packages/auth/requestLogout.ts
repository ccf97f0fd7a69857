import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';
import { getEnvironment } from '~/kit/environment';
import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import { isWebPage } from '~/kit/utilities/failures';
import { wait } from '~/kit/utilities/wait';
import { within } from '~/kit/utilities/within';
import { bearer } from '~/service/headers';

import { credentials, isCookieMode } from './cookieMode';
import { withTokenLock } from './withTokenLock';

const log = debug('keld:kit:AuthService');

/** The time of a sign-out, stored until it is complete, or another user signs in. */
const pendingKey = 'unheard_sign_out';

/**
 * Whoever signs out can close the page while it renews the token. For so long, the response can still bring
 * back the cookie. Other pages then repeat the sign-out before they use a cookie.
 */
const maxRenewalMs = 60_000;

/** The same for a sign-in, whose cookie the late one would replace. People don't wait longer for it. */
const maxWaitMs = 5000;

export const clearPendingLogout = () => void removeStoredItem(pendingKey);

/** Tells the sign-in service about a sign-out on this device. Never rejects. */
export async function requestLogout(accessToken: string | null) {
  if (isCookieMode) await setStoredItem(pendingKey, String(Date.now()));
  await withTokenLock(async () => {
    if (await send(accessToken)) clearPendingLogout();
  });
}

/** How long ago the last sign-out or renewal was. Undefined if there is none, or the sign-out is complete. */
async function getAge(key: typeof pendingKey | 'token_renewal') {
  const beganAt = isCookieMode && (await getStoredItem(key));
  // negative if the clock was corrected since then
  return beganAt ? Math.abs(Date.now() - (Number(beganAt) || 0)) : undefined;
}

/** Whether somebody has signed out, and requests of theirs may still be on the way. */
export const isLogoutPending = async () => (await getAge(pendingKey)) !== undefined;

/**
 * Repeats the request of the last sign-out if that may not be complete, and returns false if it fails again.
 * Call this before you renew a token with the browser's cookie: until the service knows about the
 * sign-out, the cookie would sign the user in again.
 */
export async function finishPendingLogout() {
  const pendingMs = await getAge(pendingKey);
  if (pendingMs === undefined) return true;
  const isDone = await send(null);
  if (isDone && pendingMs > maxRenewalMs) clearPendingLogout();
  return isDone;
}

/**
 * Waits until the requests of the last user have ended. Call this before a sign-in: on published web pages,
 * a late response to one of them would remove or replace the cookie of the next user.
 */
export async function waitForLastUser() {
  if (!isCookieMode) return;
  const hasSignedOut = await isLogoutPending();
  const ending = withTokenLock(async () => {
    // the last user may have left a page while it renewed the token
    const ages = [await getAge(pendingKey), await getAge('token_renewal')];
    const leastMs = Math.min(...ages.map(age => age ?? maxWaitMs));
    if (leastMs < maxWaitMs) await wait(maxWaitMs - leastMs);
    if (await finishPendingLogout()) clearPendingLogout();
  });
  // if nobody has signed out, only a renewal that hangs takes longer
  await (hasSignedOut ? ending : within(maxWaitMs, ending));
}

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
    if (!isDone) log('EUA logout request failed: ', response.status);
    return isDone;
  } catch (error) {
    log('EUA logout request error: ', error);
    return false;
  }
}
