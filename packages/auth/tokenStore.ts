import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { forgetPersonalLoads } from '~/kit/loading/invalidate';
import { clearPersonalItems } from '~/kit/storage/clearPersonalItems';
import {
  clearProtectedItems,
  getProtectedItem,
  removeProtectedItem,
  setProtectedItem,
} from '~/kit/storage/protectedStorage';
import type { ProtectedKey } from '~/kit/storage/storedKeys';

import { authEvents } from './authEvents';
import { isCookieMode } from './cookieMode';
import { clearPendingLogout } from './requestLogout';
import { isOfSamePerson } from './tokenValidation';

/**
 * The tokens of the signed-in user, in memory and on the device: an access token for each auth
 * provider, and one refresh token. The owner of the main provider's token is the signed-in user.
 */

export const mainProvider = QUENTERRA_AUTH_PROVIDER_ID;

/** By provider id. */
export type AccessTokens = Readonly<Record<string, string | null>>;

/** Replaced at each change, never changed in place: React compares it. */
let accessTokens: AccessTokens = {};
let refreshToken: string | null = null;
let session = 0;
/** How many users have signed out, or were replaced by another one, since the process started. */
let userChanges = 0;
/** Counts the changes of the tokens on the device. */
let writes = 0;

export const getAccessTokens = () => accessTokens;
export const getAccessToken = (providerId: string) => accessTokens[providerId] ?? null;
export const getRefreshToken = () => refreshToken;

/**
 * Changes when a user signs in or out, and when a sign-in or the shell sets a new refresh token.
 * The response to a token request of an earlier session must be ignored.
 */
export const getSession = () => session;

const hasAccessToken = () => Object.values(accessTokens).some(Boolean);

/**
 * A different number for each user who signs in, or 0 while nobody is signed in. A token of any
 * provider counts: the church's own may come before the main one, or without it.
 */
export const getPersonNumber = () => (hasAccessToken() ? userChanges + 1 : 0);

export const withoutBearer = (token?: string | null) => token?.replace('Bearer ', '') || null;

const isAccessToken = (key: string) => key.startsWith('access_token_');
const isToken = (key: string) => key === 'refresh_token' || isAccessToken(key);

/** Clears the last user's data. The stored tokens stay, as they may already be the next user's. */
const clearAllButTokens = () => clearPersonalItems(isToken);

function forgetUser() {
  void clearAllButTokens();
  forgetUserInMemory();
}

function forgetUserInMemory() {
  userChanges++;
  forgetPersonalLoads();
  authEvents.emit('UserLeft');
}

/** Changes an access token in memory. If the user changes, removes all other access tokens. */
function setInMemory(providerId: string, token: string | null) {
  const oldToken = getAccessToken(providerId);
  if (token === oldToken) return;
  const hasUserChanged =
    providerId === mainProvider && oldToken && !isOfSamePerson(oldToken, token);
  accessTokens = { ...(!hasUserChanged && accessTokens), [providerId]: token };
  if (hasUserChanged) forgetUser();
}

function save(key: ProtectedKey, token: string | null) {
  writes++;
  void (token ? setProtectedItem(key, token) : removeProtectedItem(key));
}

/** Stores a renewed access token. Null removes it, because the provider refused the renewal. */
export function storeAccessToken(providerId: string, token: string | null) {
  setInMemory(providerId, token);
  save(`access_token_${providerId}`, token);
}

/** Stores a renewed refresh token. In cookie mode it stays in the cookie, so null is stored. */
export function storeRefreshToken(token: string | null) {
  refreshToken = isCookieMode ? null : token;
  save('refresh_token', refreshToken);
}

/** Sets an access token from a sign-in or from the shell. Without a token, removes the old one. */
export function setAccessToken(providerId: string, token?: string | null) {
  const bareToken = withoutBearer(token);
  const mainToken = getAccessToken(mainProvider);
  if (providerId === mainProvider && !isOfSamePerson(mainToken, bareToken)) {
    session++;
    if (!mainToken) void clearItemsOfEarlierUser(bareToken);
    // other providers' tokens may belong to the last user, also those saved by an earlier run
    const hadOnlyOthers = !mainToken && hasAccessToken();
    accessTokens = { [mainProvider]: mainToken };
    // stored items stay: at a start, the shell may pass the main token of the same user last
    if (hadOnlyOthers) forgetUserInMemory();
    void clearProtectedItems(isAccessToken);
    if (bareToken) clearPendingLogout();
  }
  storeAccessToken(providerId, bareToken);
}

/** For a sign-in before the stored tokens have been read: they may belong to another user. */
async function clearItemsOfEarlierUser(token: string | null) {
  const saved = await getProtectedItem(`access_token_${mainProvider}`);
  if (saved && !isOfSamePerson(withoutBearer(saved), token)) void clearAllButTokens();
}

/** Sets a refresh token from a sign-in or from the shell. */
export function setRefreshToken(token?: string | null) {
  if ((token || null) !== refreshToken) session++;
  storeRefreshToken(token || null);
}

/** Removes the user's tokens, also those on the device that this run has not read yet. */
export function clearAllTokens() {
  session++;
  writes++;
  const hadUser = refreshToken || hasAccessToken();
  refreshToken = null;
  accessTokens = {};
  if (hadUser) forgetUser();
  void clearProtectedItems(isToken).then(hadSavedTokens => {
    if (hadUser || !hadSavedTokens) return;
    forgetUser();
    authEvents.emit('AuthorizationChanged');
  });
}

/** Reads a provider's tokens from the device, where another browser tab may have renewed them. */
export async function readSavedTokens(providerId: string) {
  for (;;) {
    const readAt = writes;
    const [savedRefreshToken, accessToken] = await Promise.all([
      getProtectedItem('refresh_token'),
      getProtectedItem(`access_token_${providerId}`),
    ]);
    if (writes !== readAt) continue; // the tokens have changed meanwhile: read again
    if (savedRefreshToken) refreshToken = savedRefreshToken;
    if (accessToken) setInMemory(providerId, withoutBearer(accessToken));
    return accessToken;
  }
}
