import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';
import { setStoredItem } from '~/kit/storage';

import { appendQueryParams } from './appendQueryParams';
import { credentials, isCookieMode } from './cookieMode';

const log = debug('keld:kit:AuthService');

/** Requests new tokens from a provider. The caller must check the status of the response. */
export async function requestAccessToken(
  tokenUrl: string,
  refreshToken: string | null,
  source?: string,
) {
  const address = appendQueryParams(tokenUrl, [
    ...(isCookieMode ? ['use_refresh_cookie=true'] : []),
    ...(source ? [`source=${source}`] : []),
  ]);
  log(`refreshing token with token url: ${address}`);
  if (isCookieMode) await setStoredItem('token_renewal', String(Date.now()));
  return fetch(address, {
    method: 'POST',
    headers: { ...(await GetAppHeaders()), 'Content-Type': 'application/x-www-form-urlencoded' },
    ...(!isCookieMode && { body: `tov_token=${refreshToken}` }),
    ...credentials,
    // the service replaces the cookie, also if the user goes on to another page meanwhile
    keepalive: isCookieMode,
  });
}
