import { setTag } from '~/kit/crashReporter';
import { getEnvironment } from '~/kit/environment';
import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import {
  getProtectedItem,
  removeProtectedItem,
  setProtectedItem,
} from '~/kit/storage/protectedStorage';
import { createLock } from '~/kit/utilities/createLock';
import { createTabLock } from '~/kit/utilities/createTabLock';
import { within } from '~/kit/utilities/within';

import { REQUEST_ERROR, validateResponse } from './attemptRequest';
import BaseService from './BaseService';

/** The token with which a kiosk sends its requests, because nobody is signed in on it. */

export enum ITokenStatus {
  Expired,
  Missing,
  Valid,
}

/** What the check-in service gives to a device. It names the app or the organisation, or both. */
export interface KioskTokenData {
  app_key?: string;
  org_key?: string;
  device_id: string;
  access_token: string;
  /** An ISO timestamp. */
  access_token_expires_at: string;
  /** Good for one new pair of tokens. */
  refresh_token: string;
}

const renewalMarginMs = 1_800_000;

export function getTokenStatus(token?: string | null, expiresAt?: string | null) {
  if (!token) return ITokenStatus.Missing;
  const expiry = expiresAt ? Date.parse(expiresAt) : Date.now();
  return Date.now() < expiry - renewalMarginMs ? ITokenStatus.Valid : ITokenStatus.Expired;
}

/** A renewal, a new set-up and a reset can meet. Each must find and leave a complete record. */
const withStore = createLock();

/** Returns nothing if a part is missing, without which the tokens can't be renewed. */
export const getCachedTokenData = () => withStore(readTokenData);

async function readTokenData(): Promise<KioskTokenData | undefined> {
  const [deviceId, appKey, orgKey, accessToken, expiresAt, refreshToken] = await Promise.all([
    getStoredItem('check_in_device_id'),
    getStoredItem('check_in_app_key'),
    getStoredItem('check_in_org_key'),
    getProtectedItem('check_in_access_token'),
    getStoredItem('check_in_access_token_expires_at'),
    getProtectedItem('check_in_refresh_token'),
  ]);
  if (!deviceId || !accessToken || !expiresAt || !refreshToken || !(appKey || orgKey))
    return undefined;
  if (appKey) setTag('tov-active-appkey', appKey);
  if (orgKey) setTag('tov-active-orgkey', orgKey);
  return {
    ...(appKey && { app_key: appKey }),
    ...(orgKey && { org_key: orgKey }),
    device_id: deviceId,
    access_token: accessToken,
    access_token_expires_at: expiresAt,
    refresh_token: refreshToken,
  };
}

/** Stores what the service has given to a new kiosk. Without an app key the last one stays. */
export const storeTokenData = (data: KioskTokenData) =>
  withStore(async () => {
    if (data.app_key) await setStoredItem('check_in_app_key', data.app_key);
    if (data.org_key) await setStoredItem('check_in_org_key', data.org_key);
    else await removeStoredItem('check_in_org_key');
    await setStoredItem('check_in_device_id', data.device_id);
    await setProtectedItem('check_in_refresh_token', data.refresh_token);
    await setProtectedItem('check_in_access_token', data.access_token);
    await setStoredItem('check_in_access_token_expires_at', data.access_token_expires_at);
  });

export const clearTokenData = () =>
  withStore(async () => {
    await removeStoredItem('check_in_device_id');
    await removeStoredItem('check_in_app_key');
    await removeStoredItem('check_in_org_key');
    await removeProtectedItem('check_in_access_token');
    await removeStoredItem('check_in_access_token_expires_at');
    await removeProtectedItem('check_in_refresh_token');
  });

type Tokens = Pick<KioskTokenData, 'access_token' | 'access_token_expires_at' | 'refresh_token'>;

/**
 * Exchanges the refresh token for new tokens. Throws a `REQUEST_ERROR`. An answer of the network
 * counts as a lost connection: the kiosk must not lose its set-up because of it.
 */
export async function RefreshToken({
  device_id,
  app_key,
  org_key,
  refresh_token,
}: Partial<KioskTokenData>): Promise<Partial<Tokens> | undefined> {
  if (!device_id || !(app_key || org_key) || !refresh_token)
    throw new Error(REQUEST_ERROR.BAD_REQUEST);
  const { status, headers, body, isFromNetwork } = await BaseService.Post<Partial<Tokens>>({
    url: `${getEnvironment().checkInService}/token`,
    data: { device_id, app_key, org_key, refresh_token },
  });
  validateResponse(isFromNetwork ? 0 : status, headers);
  return body;
}

/** Returns false, and stores nothing, if these are no longer the kiosk's tokens. */
const storeRenewal = (before: KioskTokenData, renewed: Partial<Tokens>, isValid: boolean) =>
  withStore(async () => {
    const current = await getProtectedItem('check_in_refresh_token');
    if (current !== before.refresh_token) return false;
    const { access_token, access_token_expires_at, refresh_token } = renewed;
    // first and always: the old one has been used
    if (refresh_token) await setProtectedItem('check_in_refresh_token', refresh_token);
    if (isValid) {
      await setProtectedItem('check_in_access_token', access_token!);
      await setStoredItem('check_in_access_token_expires_at', access_token_expires_at!);
    }
    return true;
  });

type TokenState = Tokens & { token_status: ITokenStatus };

/** Returns the new tokens. Returns nothing if the kiosk has been reset or set up again meanwhile. */
async function renew(stored: KioskTokenData): Promise<TokenState | undefined> {
  let renewed: Partial<Tokens> = {};
  let failure: unknown;
  try {
    renewed = (await RefreshToken(stored)) ?? {};
  } catch (error) {
    failure = error;
  }
  const { access_token = '', access_token_expires_at = '', refresh_token = '' } = renewed;
  const token_status = getTokenStatus(access_token, access_token_expires_at);
  const isCurrent = await storeRenewal(stored, renewed, token_status === ITokenStatus.Valid);
  if (!isCurrent) return undefined;
  if (failure) throw failure;
  return { access_token, access_token_expires_at, refresh_token, token_status };
}

/** After this time the kiosk goes on with the old token. The new ones still count when they arrive. */
const timeoutMs = 30_000;

const withRenewalLock = createTabLock('keld:kiosk-token');

/** Returns the stored tokens. If the access token ends soon, it requests and stores new ones. */
export const GetToken = (): Promise<TokenState> => withRenewalLock(getToken);

async function getToken(): Promise<TokenState> {
  const stored = await getCachedTokenData();
  const status = getTokenStatus(stored?.access_token, stored?.access_token_expires_at);
  if (!stored || status === ITokenStatus.Missing) throw new Error('Missing access token.');
  if (status === ITokenStatus.Valid) return { ...stored, token_status: status };

  const renewal = renew(stored).then(result => ({ result }));
  const answer = await within(timeoutMs, renewal);
  if (!answer) throw new Error('The service has not answered in time.');
  return answer.result ?? getToken();
}
