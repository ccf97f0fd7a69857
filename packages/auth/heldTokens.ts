import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import {
  clearProtectedItems,
  getProtectedItem,
  removeProtectedItem,
  setProtectedItem,
} from '~/kit/storage/protectedStorage';
import { emptyResponseCaches } from '~/service/CacheService';
import { parseTokenUrlForAuthProviderId } from '~/service/tokenHosts';

import { dispatch } from './authEvents';
import { isCookieMode } from './cookieMode';
import { forgetSignOut } from './requestLogout';
import { isOfSamePerson } from './tokenValidation';

/**
 * The tokens that this process and its device hold: an access token for each auth provider, and the
 * refresh token that they share. Whose main access token it is, is signed in.
 */

export type AccessTokens = Readonly<Record<string, string | null>>;

const keys = {
  refreshToken: 'refresh_token',
  accessToken: (providerId: string) => `access_token_${providerId}`,
  endpoint: (providerId: string) => `refresh_token_endpoint_${providerId}`,
  // where earlier versions kept the tokens of their one provider
  legacyAccessToken: 'access_token',
  legacyEndpoint: 'refresh_token_endpoint',
};

const isAccessToken = (key: string) => key.startsWith(keys.accessToken(''));
const isToken = (key: string) => key === keys.refreshToken || isAccessToken(key);

export const mainProvider = QUENTERRA_AUTH_PROVIDER_ID;

/** Replaced at each change, never changed in place. */
export let accessTokens: AccessTokens = {};
export let refreshToken: string | null = null;
/** Where each provider renews its token. */
export const endpoints: Record<string, string | null> = {};

/**
 * Changes when a person comes or goes, and when their refresh token comes from elsewhere than a
 * renewal. An answer that was asked for before is dropped.
 */
export let session = 0;

/** Counts what is written to the device. */
let writes = 0;

export const getAccessToken = (providerId: string) => accessTokens[providerId] ?? null;

export const withoutBearer = (token?: string | null) => token?.replace('Bearer ', '') || null;

function userLeft() {
  void emptyResponseCaches();
  dispatch('UserLeft');
}

/** Holds an access token. When the main one passes to somebody else, or goes, so does all the rest. */
function holdAccessToken(providerId: string, token: string | null) {
  const before = getAccessToken(providerId);
  if (token === before) return;
  const hasLeft = providerId === mainProvider && before && !isOfSamePerson(before, token);
  accessTokens = { ...(!hasLeft && accessTokens), [providerId]: token };
  if (hasLeft) userLeft();
}

function write(key: string, value: string | null) {
  writes++;
  void (value ? setProtectedItem(key, value) : removeProtectedItem(key));
}

/** Takes an access token that was renewed, or refused. */
export function keepAccessToken(providerId: string, token: string | null) {
  holdAccessToken(providerId, token);
  write(keys.accessToken(providerId), token);
}

/** Takes a refresh token that was renewed. In cookie mode no script may have it. */
export function keepRefreshToken(token: string | null) {
  refreshToken = isCookieMode ? null : token;
  write(keys.refreshToken, refreshToken);
}

/** Takes an access token from elsewhere than a renewal. */
export function setAccessToken(providerId: string, token?: string | null) {
  const bare = withoutBearer(token);
  if (providerId === mainProvider && !isOfSamePerson(getAccessToken(mainProvider), bare)) {
    session++;
    // the tokens of other providers may name the last person, also one of an earlier run
    accessTokens = { [mainProvider]: getAccessToken(mainProvider) };
    void clearProtectedItems(isAccessToken);
    if (bare) forgetSignOut();
  }
  keepAccessToken(providerId, bare);
}

/** Takes a refresh token from elsewhere than a renewal. */
export function setRefreshToken(token?: string | null) {
  if ((token || null) !== refreshToken) session++;
  keepRefreshToken(token || null);
}

export function setRefreshTokenEndpoint(providerId: string, address?: string | null) {
  endpoints[providerId] = address ?? null;
  if (address) void setStoredItem(keys.endpoint(providerId), address);
  else void removeStoredItem(keys.endpoint(providerId));
}

/** Also those on the device that this run has not used. */
export function clearAllTokens() {
  session++;
  writes++;
  const hadUser = refreshToken || Object.values(accessTokens).some(Boolean);
  refreshToken = null;
  accessTokens = {};
  if (hadUser) userLeft();
  void clearProtectedItems(isToken).then(wereThere => {
    if (hadUser || !wereThere) return;
    userLeft();
    dispatch('AuthorizationChanged');
  });
}

/** Takes what the device has of a provider's tokens: another browser tab may have renewed them. */
export async function readSavedTokens(providerId: string) {
  for (;;) {
    const readAt = writes;
    const [savedRefreshToken, accessToken] = await Promise.all([
      getProtectedItem(keys.refreshToken),
      getProtectedItem(keys.accessToken(providerId)),
    ]);
    if (writes !== readAt) continue; // what was written meanwhile is newer
    if (savedRefreshToken) refreshToken = savedRefreshToken;
    if (accessToken) holdAccessToken(providerId, withoutBearer(accessToken));
    return accessToken;
  }
}

export async function loadSavedCredentials(providerId: string) {
  await moveLegacySavedCredentials();
  const endpoint = await getStoredItem(keys.endpoint(providerId));
  if (endpoint) endpoints[providerId] = endpoint;
  return readSavedTokens(providerId);
}

async function moveLegacySavedCredentials() {
  const endpoint = await getStoredItem(keys.legacyEndpoint);
  if (!endpoint) return;
  await removeStoredItem(keys.legacyEndpoint);
  const accessToken = await getStoredItem(keys.legacyAccessToken);
  await removeStoredItem(keys.legacyAccessToken);
  if (!endpoint.includes('auth-providers/')) return;
  const providerId = parseTokenUrlForAuthProviderId(endpoint);
  await setStoredItem(keys.endpoint(providerId), endpoint);
  if (accessToken) await setProtectedItem(keys.accessToken(providerId), accessToken);
}
