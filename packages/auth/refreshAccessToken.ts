import debug from 'debug';

import { setTokenData } from '~/kit/NativeHelpers';
import { isNetworkAnswer, isRefused } from '~/kit/utilities/failures';
import { wait } from '~/kit/utilities/wait';
import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

import { isCookieMode } from './cookieMode';
import { requestAccessToken } from './requestAccessToken';
import { finishPendingLogout } from './requestLogout';
import { getTokenEndpoint } from './tokenEndpoints';
import {
  getAccessToken,
  getRefreshToken,
  getSession,
  readSavedTokens,
  storeAccessToken,
  storeRefreshToken,
  withoutBearer,
} from './tokenStore';
import { isOfSamePerson, isUsable, validateTovToken } from './tokenValidation';
import { withTokenLock } from './withTokenLock';

const log = debug('keld:kit:AuthService');

/**
 * The page that the user has just left may have renewed the token. Its response with the new cookie may
 * still be on the way, and the service refuses the old one.
 */
const lateCookieMs = 3000;

/**
 * Renews the access token of one provider. The result is true when there is a new token, false when
 * the provider refused it, and undefined when the outcome is unknown, which keeps the old token.
 * Rejects when there is no response.
 */
export async function refreshAccessToken(providerId?: string, source?: string) {
  const endpoint = providerId && getTokenEndpoint(providerId);
  if (!endpoint) {
    log(`skipping token refresh, no ${providerId ? 'endpoint' : 'authProviderId'}`);
    return false;
  }
  if (!isUrlAuthorizedForQuenterraDomains(endpoint)) {
    log('skipping token refresh, only the platform may receive the refresh token');
    return undefined;
  }
  const session = getSession();
  const oldToken = getAccessToken(providerId);
  const renew = async () => {
    if (getSession() !== session || !(await finishPendingLogout())) return undefined;
    return (await wasRenewed(providerId, oldToken)) || requestToken(providerId, endpoint, source);
  };
  return withTokenLock(async () => {
    let isRenewed = await renew();
    if (isRenewed === false && isCookieMode && oldToken) {
      await wait(lateCookieMs);
      isRenewed = await renew();
    }
    if (isRenewed !== false) return isRenewed;
    // another tab may have used the refresh token first, and its new tokens arrive a moment later
    if (await wasRenewed(providerId, oldToken)) return true;
    storeAccessToken(providerId, null);
    return false;
  });
}

/** Whether another root or browser tab has renewed the token while this one waited for the lock. */
async function wasRenewed(providerId: string, oldToken: string | null) {
  if (getAccessToken(providerId) === oldToken) await readSavedTokens(providerId);
  const token = getAccessToken(providerId);
  return token !== oldToken && isUsable(token);
}

async function requestToken(providerId: string, endpoint: string, source?: string) {
  if (!isCookieMode && !validateTovToken(getRefreshToken())) {
    log('Token refresh failed: no valid tov token. User is logged-out or token is expired.');
    return false;
  }
  const session = getSession();
  const sentToken = getRefreshToken();
  const response = await requestAccessToken(endpoint, sentToken, source);
  const tokens = response.ok ? await response.json() : undefined;
  // the shell may have set the user's access token meanwhile. The refresh token is used up all the same.
  const isStillOfUser =
    getRefreshToken() === sentToken &&
    isOfSamePerson(getAccessToken(providerId), withoutBearer(tokens?.access_token));
  if (getSession() !== session && !isStillOfUser) {
    log('dropped the tokens of a former session');
    return undefined;
  }
  if (!tokens) {
    log(`token refresh failed, status:${response.status}, authProviderId:${providerId}`);
    const { status } = response;
    const isFromNetwork = isNetworkAnswer(status, await response.text());
    return isRefused({ status, isFromNetwork }) ? false : undefined;
  }
  const { access_token, tov_token, token_type } = tokens;
  // the answer of a public network, for example, which must not sign the user out
  if (!access_token && !tov_token) return undefined;
  storeAccessToken(providerId, withoutBearer(access_token));
  storeRefreshToken(tov_token || null);
  if (access_token && tov_token) {
    setTokenData({
      authProviderId: providerId,
      accessToken: `${token_type} ${access_token}`,
      refreshToken: tov_token,
    });
  }
  return true;
}
