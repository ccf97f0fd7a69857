import debug from 'debug';

import { authEvents } from './authEvents';
import { isCookieMode } from './cookieMode';
import { refreshAccessToken } from './refreshAccessToken';
import { signOut } from './signOut';
import { getTokenEndpoint } from './tokenEndpoints';
import { getAccessToken, getRefreshToken, getSession, mainProvider } from './tokenStore';
import { isUsable, validateToken, validateTovToken } from './tokenValidation';

const log = debug('keld:kit:AuthService');

let renewal: Promise<void> | undefined;

/** The renewal of several tokens that is running now. There is one at a time. */
export const getRenewal = () => renewal;

const hasExpired = (providerId: string) => {
  const token = getAccessToken(providerId);
  return Boolean(token) && !isUsable(token);
};

/**
 * Renews the tokens of all these providers when the main one is not valid, and otherwise those that
 * have expired. Signs the user out when the refresh token has expired as well.
 */
export async function refreshAccessTokens(
  appKey: string | undefined,
  providerIds: string[],
  source = 'app',
) {
  if (renewal) return;
  const mainToken = getAccessToken(mainProvider);
  const isMainValid = validateToken(mainToken, null, appKey);
  const isRefreshValid = validateTovToken(getRefreshToken());
  const hasMain = providerIds.includes(mainProvider);
  const needsAll = isCookieMode || !(hasMain && isMainValid);
  const due = needsAll ? providerIds : providerIds.filter(hasExpired);
  if (isCookieMode || (isRefreshValid && (needsAll || due.length))) {
    // runs asynchronously: without any token URL, `renew` would end before `renewal` is set
    renewal = Promise.resolve().then(() => renew(appKey, due, source));
    await renewal;
  } else if (hasMain && !isRefreshValid && !isMainValid && mainToken) {
    void signOut(appKey);
  }
}

async function renew(appKey: string | undefined, providerIds: string[], source: string) {
  const session = getSession();
  for (const providerId of providerIds) {
    if (!getTokenEndpoint(providerId)) continue;
    await refreshAccessToken(providerId, source).catch(error =>
      log(`the token refresh of ${providerId} failed`, error),
    );
  }
  authEvents.emit('AuthorizationChanged');
  renewal = undefined;
  if (getSession() === session) return;
  // another user has signed in meanwhile, and their own renewal was skipped because of this one
  const missing = providerIds.filter(providerId => !isUsable(getAccessToken(providerId)));
  if (missing.length) void refreshAccessTokens(appKey, missing, source);
}
