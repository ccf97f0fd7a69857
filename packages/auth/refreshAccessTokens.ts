import debug from 'debug';

import { authEvents } from './authEvents';
import { isCookieMode } from './cookieMode';
import { refreshAccessToken } from './refreshAccessToken';
import { signOut } from './signOut';
import { getTokenEndpoint } from './tokenEndpoints';
import { getAccessToken, getRefreshToken, getSession, mainProvider } from './tokenStore';
import { isMainTokenValid, isUsable, validateTovToken } from './tokenValidation';

const log = debug('keld:kit:AuthService');

interface Renewal {
  providerIds: string[];
  session: number;
  done: Promise<void>;
}

/** The renewal that is running now. There is one at a time. */
let renewal: Renewal | undefined;

export const isRefreshing = () => Boolean(renewal);

/** Without a valid refresh token, an attempt to renew the user's tokens would sign the user out. */
export const canRenew = () => isCookieMode || validateTovToken(getRefreshToken());

const hasExpired = (providerId: string) => {
  const token = getAccessToken(providerId);
  return Boolean(token) && !isUsable(token);
};

/**
 * Renews the tokens of all these providers when the main one is not valid, and otherwise those that
 * have expired. Signs the user out when the refresh token has expired as well. A token that a service has
 * `refused` counts as expired.
 */
export async function refreshAccessTokens(
  appKey: string | undefined,
  providerIds: string[],
  source = 'app',
  refused?: string,
): Promise<void> {
  const isRefused = (providerId: string) =>
    Boolean(refused) && getAccessToken(providerId) === refused;
  if (renewal) {
    const { done, ...running } = renewal;
    await done;
    const isDone =
      running.session === getSession() &&
      providerIds.every(id => running.providerIds.includes(id) && !isRefused(id));
    // it may have been for other providers, or for a user who has signed out
    return isDone ? undefined : refreshAccessTokens(appKey, providerIds, source, refused);
  }
  const mainToken = getAccessToken(mainProvider);
  const isMainValid = isMainTokenValid(mainToken, appKey) && !isRefused(mainProvider);
  const isRefreshValid = validateTovToken(getRefreshToken());
  const hasMain = providerIds.includes(mainProvider);
  const needsAll = isCookieMode || !(hasMain && isMainValid);
  const due = needsAll ? providerIds : providerIds.filter(id => hasExpired(id) || isRefused(id));
  if (isCookieMode || (isRefreshValid && (needsAll || due.length))) {
    // runs asynchronously: without any token URL, `renew` would end before `renewal` is set
    const done = Promise.resolve().then(() => renew(due, source));
    renewal = { providerIds, session: getSession(), done };
    await done;
  } else if (hasMain && !isRefreshValid && !isMainValid && mainToken) {
    void signOut(appKey);
  }
}

async function renew(providerIds: string[], source: string) {
  for (const providerId of providerIds) {
    if (!getTokenEndpoint(providerId)) continue;
    await refreshAccessToken(providerId, source).catch(error =>
      log(`the token refresh of ${providerId} failed`, error),
    );
  }
  authEvents.emit('AuthorizationChanged');
  renewal = undefined;
}
