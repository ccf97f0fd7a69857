import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { forgetPersonalLoads } from '~/kit/loading/invalidate';
import { clearPersonalItems } from '~/kit/storage/clearPersonalItems';
import { onProtectedItemChange } from '~/kit/storage/otherTabs';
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
/**
 * The id of the last sign-in, stored beside the tokens. A renewal keeps it, also one in another
 * browser tab. It identifies the user if the tokens contain no user id.
 */
let signInId: string | null = null;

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

/** The id of the current sign-in, the same after a restart. Null while nobody is signed in. */
export const getSignInId = () => signInId;

export const withoutBearer = (token?: string | null) => token?.replace('Bearer ', '') || null;

const isAccessToken = (key: string) => key.startsWith('access_token_');
const isToken = (key: string) =>
  key === 'refresh_token' || key === 'sign_in_id' || isAccessToken(key);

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

/**
 * Changes an access token in memory. If the user changes, removes all other access tokens. If the
 * tokens contain no user id, `isSameSignIn` tells whether the user is the same.
 */
function setInMemory(providerId: string, token: string | null, isSameSignIn: boolean) {
  const oldToken = getAccessToken(providerId);
  if (token === oldToken) return;
  const hasUserChanged =
    providerId === mainProvider && oldToken && !(isOfSamePerson(oldToken, token) ?? isSameSignIn);
  accessTokens = { ...(!hasUserChanged && accessTokens), [providerId]: token };
  if (hasUserChanged) forgetUser();
}

function save(key: ProtectedKey, token: string | null) {
  writes++;
  void (token ? setProtectedItem(key, token) : removeProtectedItem(key));
}

function startSignIn() {
  signInId = `${Date.now()}-${Math.random()}`;
  save('sign_in_id', signInId);
}

/** Stores a renewed access token. Null removes it, because the provider refused the renewal. */
export function storeAccessToken(providerId: string, token: string | null) {
  // with a refresh token alone, the first renewal signs the user in
  if (providerId === mainProvider && token && !signInId) startSignIn();
  setInMemory(providerId, token, true);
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
    if (bareToken) {
      clearPendingLogout();
      startSignIn();
    }
  }
  setInMemory(providerId, bareToken, false);
  save(`access_token_${providerId}`, bareToken);
}

/** For a sign-in before the stored tokens have been read: they may belong to another user. */
async function clearItemsOfEarlierUser(token: string | null) {
  const saved = await getProtectedItem(`access_token_${mainProvider}`);
  if (saved && !isOfSamePerson(withoutBearer(saved), token)) void clearAllButTokens();
}

/**
 * Call this when the user info names another user than before, although the tokens seemed to
 * belong to the same one. This happens if another user's cookie now renews the tokens.
 */
export function replaceUser() {
  accessTokens = { [mainProvider]: getAccessToken(mainProvider) };
  startSignIn();
  forgetUser();
  authEvents.emit('AuthorizationChanged');
}

/** Sets a refresh token from a sign-in or from the shell. */
export function setRefreshToken(token?: string | null) {
  if ((token || null) !== refreshToken) session++;
  storeRefreshToken(token || null);
}

function clearTokensInMemory() {
  session++;
  refreshToken = null;
  accessTokens = {};
  signInId = null;
}

/** Removes the user's tokens, also those on the device that this run has not read yet. */
export function clearAllTokens() {
  writes++;
  const hadUser = refreshToken || hasAccessToken();
  clearTokensInMemory();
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
    const [savedRefreshToken, accessToken, savedSignInId] = await Promise.all([
      getProtectedItem('refresh_token'),
      getProtectedItem(`access_token_${providerId}`),
      getProtectedItem('sign_in_id'),
    ]);
    if (writes !== readAt) continue; // the tokens have changed meanwhile: read again
    if (savedRefreshToken) refreshToken = savedRefreshToken;
    if (accessToken) {
      setInMemory(providerId, withoutBearer(accessToken), savedSignInId === signInId);
      if (providerId === mainProvider) signInId = savedSignInId;
    }
    return accessToken;
  }
}

/** Takes over the tokens that another browser tab has stored, or signs the user out here as well. */
async function followOtherTab() {
  const before = accessTokens;
  const isSignedIn = await readSavedTokens(mainProvider);
  if (!isSignedIn && getAccessToken(mainProvider)) {
    clearTokensInMemory();
    // also what this tab has stored since the other one cleared the storage, or is about to store
    forgetUser();
  }
  if (accessTokens !== before) authEvents.emit('AuthorizationChanged');
}

onProtectedItemChange(key => {
  if (!key || isToken(key)) void followOtherTab();
});
