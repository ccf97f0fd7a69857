import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';
import { getEnvironment } from '~/kit/environment';
import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import { bearer } from '~/service/headers';

import { credentials, isCookieMode } from './cookieMode';
import { inTurn } from './inTurn';

const log = debug('keld:kit:AuthService');

/** Set from a sign-out until the service has heard of it, or somebody signs in. */
const unheardKey = 'unheard_sign_out';

export const forgetSignOut = () => void removeStoredItem(unheardKey);

/** Tells the sign-in service that the user leaves. Never rejects: people are gone here either way. */
export async function requestLogout(accessToken: string | null) {
  if (isCookieMode) await setStoredItem(unheardKey, 'true');
  await inTurn(() => send(accessToken));
}

/**
 * Whether the browser's cookie may be used. It outlives a sign-out of which the service hasn't heard,
 * and would bring back who has left: so the service hears of it first.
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
