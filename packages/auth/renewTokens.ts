import debug from 'debug';

import { setTokenData } from '~/kit/NativeHelpers';

import { dispatch } from './authEvents';
import { isCookieMode } from './cookieMode';
import {
  endpoints,
  getAccessToken,
  keepAccessToken,
  keepRefreshToken,
  mainProvider,
  readSavedTokens,
  refreshToken,
  session,
  withoutBearer,
} from './heldTokens';
import { inTurn } from './inTurn';
import { requestAccessToken } from './requestAccessToken';
import { isSignOutHeard } from './requestLogout';
import { signOut } from './signOut';
import { isUsable, validateToken, validateTovToken } from './tokenValidation';

const log = debug('keld:kit:AuthService');

/** The renewal that runs, if one does. */
export let renewal: Promise<void> | undefined;

const hasExpired = (providerId: string) => {
  const token = getAccessToken(providerId);
  return Boolean(token) && !isUsable(token);
};

/** Renews the tokens of these providers when the user's own needs it, and else those that have expired. */
export async function refreshAccessTokens(
  appKey: string | undefined,
  providerIds: string[],
  source = 'app',
) {
  if (renewal) return;
  const mainToken = getAccessToken(mainProvider);
  const isMainValid = validateToken(mainToken, null, appKey);
  const isRefreshValid = validateTovToken(refreshToken);
  const hasMain = providerIds.includes(mainProvider);
  const needsAll = isCookieMode || !(hasMain && isMainValid);
  const due = needsAll ? providerIds : providerIds.filter(hasExpired);
  if (isCookieMode || (isRefreshValid && (needsAll || due.length))) {
    renewal = renew(appKey, due, source);
    await renewal;
  } else if (hasMain && !isRefreshValid && !isMainValid && mainToken) {
    void signOut(appKey);
  }
}

async function renew(appKey: string | undefined, providerIds: string[], source: string) {
  const renewedFor = session;
  for (const providerId of providerIds) {
    if (!endpoints[providerId]) continue;
    await refreshAccessToken(providerId, source).catch(error =>
      log(`no answer to the token refresh of ${providerId}`, error),
    );
  }
  dispatch('AuthorizationChanged');
  renewal = undefined;
  if (session === renewedFor) return;
  // someone else has signed in meanwhile, and was told that a renewal was running already
  const missing = providerIds.filter(providerId => !isUsable(getAccessToken(providerId)));
  if (missing.length) void refreshAccessTokens(appKey, missing, source);
}

/** Renews one token. True and false are the provider's word; else it rejects or says nothing. */
export async function refreshAccessToken(providerId?: string, source?: string) {
  const endpoint = providerId && endpoints[providerId];
  if (!endpoint) {
    log(`skipping token refresh, no ${providerId ? 'endpoint' : 'authProviderId'}`);
    return false;
  }
  const askedFor = session;
  const old = getAccessToken(providerId);
  return inTurn(async () => {
    if (session !== askedFor || !(await isSignOutHeard())) return undefined;
    const isRenewed =
      (await wasRenewed(providerId, old)) || (await requestToken(providerId, endpoint, source));
    if (isRenewed !== false) return isRenewed;
    // browsers hear a moment late what another tab has stored, and that one took the refresh token
    if (await wasRenewed(providerId, old)) return true;
    keepAccessToken(providerId, null);
    return false;
  });
}

/** Whether another root or browser tab got a new token while this one waited for its turn. */
async function wasRenewed(providerId: string, old: string | null) {
  if (getAccessToken(providerId) === old) await readSavedTokens(providerId);
  const token = getAccessToken(providerId);
  return token !== old && isUsable(token);
}

async function requestToken(providerId: string, endpoint: string, source?: string) {
  if (!isCookieMode && !validateTovToken(refreshToken)) {
    log('Token refresh failed: no valid tov token. User is logged-out or token is expired.');
    return false;
  }
  const askedFor = session;
  const response = await requestAccessToken(endpoint, refreshToken, source);
  const tokens = response.ok ? await response.json() : undefined;
  if (session !== askedFor) {
    log('dropped the tokens of a former session');
    return undefined;
  }
  if (!tokens) {
    log(`token refresh failed, status:${response.status}, authProviderId:${providerId}`);
    return [401, 403].includes(response.status) ? false : undefined;
  }
  const { access_token, tov_token, token_type } = tokens;
  keepAccessToken(providerId, withoutBearer(access_token));
  keepRefreshToken(tov_token || null);
  if (access_token && tov_token) {
    setTokenData({
      authProviderId: providerId,
      accessToken: `${token_type} ${access_token}`,
      refreshToken: tov_token,
    });
  }
  return true;
}
