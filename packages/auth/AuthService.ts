import debug from 'debug';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { addNativeListener } from '~/kit/nativeEvents';
import { setRefreshToken, setTokenData } from '~/kit/NativeHelpers';
import type { NativeEvents } from '~/kit/PlatformBridge';
import { getStoredItem, removeStoredItem, setStoredItem } from '~/kit/storage';
import {
  clearProtectedItems,
  getProtectedItem,
  removeProtectedItem,
  setProtectedItem,
} from '~/kit/storage/protectedStorage';
import { within } from '~/kit/utilities/within';
import { emptyResponseCaches } from '~/service/CacheService';
import { parseTokenUrlForAuthProviderId } from '~/service/tokenHosts';

import type { AuthProviderRecord } from './AuthProviderRecord';
import { isCookieMode } from './cookieMode';
import { inTurn } from './inTurn';
import { requestAccessToken } from './requestAccessToken';
import { requestLogout } from './requestLogout';
import { getTokenClaims, validateToken, validateTovToken } from './tokenValidation';

/**
 * The one token store of the process: an access token for each auth provider, and the refresh token
 * that they share. It keeps both on the device, renews them, and follows the native shell.
 */

const log = debug('keld:kit:AuthService');

type AuthEvent =
  /** Tokens came, were renewed, or went. */
  | 'AuthorizationChanged'
  /** The former user is gone: signed out, or followed by another one. Precedes the event above. */
  | 'UserLeft';

export type AccessTokens = Readonly<Record<string, string | null>>;

interface Listener {
  context: string;
  callback: () => void;
}

const keys = {
  refreshToken: 'refresh_token',
  accessToken: (providerId: string) => `access_token_${providerId}`,
  endpoint: (providerId: string) => `refresh_token_endpoint_${providerId}`,
  lastAddPhonePrompt: 'last_add_phone_prompt_date',
  // where earlier versions kept the tokens of their one provider
  legacyAccessToken: 'access_token',
  legacyEndpoint: 'refresh_token_endpoint',
};

const isToken = (key: string) => key === keys.refreshToken || key.startsWith(keys.accessToken(''));

const mainProvider = QUENTERRA_AUTH_PROVIDER_ID;

let currentAppKey: string | undefined;
let targetProviders: AuthProviderRecord[] = [];
let heldRefreshToken: string | null = null;
/** Replaced at each change, never changed in place. */
let accessTokens: AccessTokens = {};
const endpoints: Record<string, string | null> = {};
const listeners = new Map<AuthEvent, Listener[]>();

/**
 * Changes whenever tokens come from elsewhere than a renewal, or go. An answer that was asked for
 * under another number belongs to someone who has left.
 */
let session = 0;

/** The renewal that runs, if one does. */
let renewal: Promise<void> | undefined;

/** A sign-out that the service has not answered yet. Until then its cookie could still renew tokens. */
let signOut: Promise<void> = Promise.resolve();

const withoutBearer = (token?: string | null) => token?.replace('Bearer ', '') || null;

const idsOf = (providers: AuthProviderRecord[]) => [
  ...new Set(providers.map(provider => provider.authproviderid)),
];

function holderOf(token: string | null) {
  try {
    return getTokenClaims(token!).sub;
  } catch {
    return undefined;
  }
}

/** A screen waits only this long for a token that is about to expire. */
const renewalPatienceMs = 4000;

/** A new sign-in waits only this long for the service to hear of the last sign-out. */
const signOutPatienceMs = 5000;

function dispatch(event: AuthEvent) {
  for (const { callback } of [...(listeners.get(event) ?? [])]) callback();
}

function userLeft() {
  void emptyResponseCaches();
  dispatch('UserLeft');
}

/** Holds an access token, and notices when it is another person's than the one before. */
function holdAccessToken(providerId: string, token: string | null) {
  const before = accessTokens[providerId] ?? null;
  if (before !== token) accessTokens = { ...accessTokens, [providerId]: token };
  if (providerId !== mainProvider || !before || !token) return;
  if (holderOf(before) !== holderOf(token)) userLeft();
}

function keepAccessToken(providerId: string, token: string | null) {
  holdAccessToken(providerId, token);
  const key = keys.accessToken(providerId);
  void (token ? setProtectedItem(key, token) : removeProtectedItem(key));
}

function keepRefreshToken(token: string | null) {
  heldRefreshToken = token;
  const key = keys.refreshToken;
  void (token ? setProtectedItem(key, token) : removeProtectedItem(key));
}

export const AuthService = {
  get refreshToken() {
    return heldRefreshToken;
  },
  set refreshToken(token: string | null | undefined) {
    if ((token || null) !== heldRefreshToken) session++;
    keepRefreshToken(token || null);
  },

  /** Whether a renewal runs. */
  get isRefreshing() {
    return Boolean(renewal);
  },

  get refreshTokenEndpoint() {
    return endpoints[mainProvider] ?? undefined;
  },

  get quenterraAccessToken() {
    return accessTokens[mainProvider] ?? null;
  },

  get quenterraAccessTokenWithBearer() {
    const token = AuthService.quenterraAccessToken;
    return token && `Bearer ${token}`;
  },

  getCurrentAppKey: () => currentAppKey,
  getAccessToken: (providerId: string) => accessTokens[providerId] ?? null,
  getAccessTokens: () => accessTokens,
  getRefreshTokenEndpoint: (providerId: string) => endpoints[providerId] ?? null,

  setAccessToken(providerId: string, token?: string | null) {
    const bare = withoutBearer(token);
    if (bare !== AuthService.getAccessToken(providerId)) session++;
    keepAccessToken(providerId, bare);
  },

  setRefreshTokenEndpoint(providerId: string, address?: string | null) {
    endpoints[providerId] = address ?? null;
    if (address) void setStoredItem(keys.endpoint(providerId), address);
    else void removeStoredItem(keys.endpoint(providerId));
  },

  clearAccessToken: (providerId: string) => AuthService.setAccessToken(providerId, null),

  clearRefreshToken: () => void (AuthService.refreshToken = null),

  /** Also those on the device of providers that this run has not used. */
  clearAllTokens() {
    session++;
    const hadUser = heldRefreshToken || Object.values(accessTokens).some(Boolean);
    heldRefreshToken = null;
    accessTokens = {};
    if (hadUser) userLeft();
    void clearProtectedItems(isToken).then(wereThere => wereThere && !hadUser && userLeft());
  },

  sendRefreshTokenToNative() {
    if (heldRefreshToken) setRefreshToken(heldRefreshToken);
  },

  sendTokenDataToNative: setTokenData,

  notifyAuthorizationChanged: () => dispatch('AuthorizationChanged'),

  /** Listens until the returned function is called. */
  addListener(event: AuthEvent, callback: () => void, context = 'unknown') {
    const listener = { context, callback };
    listeners.set(event, [...(listeners.get(event) ?? []), listener]);
    return () => {
      listeners.set(
        event,
        listeners.get(event)!.filter(other => other !== listener),
      );
    };
  },

  /** Brings an app's tokens from the device, and renews them when they are about to expire. */
  async loadCredentials({
    appKey,
    targetProviders: providers,
    tovToken,
    source = 'app',
  }: {
    appKey?: string;
    targetProviders?: AuthProviderRecord[];
    tovToken?: string;
    source?: string;
  }) {
    if (!providers) return {};
    currentAppKey = appKey;
    targetProviders = providers;
    for (const { authproviderid: id, token_url } of providers) {
      await AuthService.loadSavedCredentials(id);
      if (token_url) endpoints[id] = token_url;
    }
    if (tovToken && !heldRefreshToken) AuthService.refreshToken = tovToken;
    void AuthService.refreshAccessTokens(appKey, idsOf(providers), source);
    // a usable token is used at once, and renewed behind the screen
    if (!validateToken(AuthService.quenterraAccessToken, null, appKey)) {
      await within(renewalPatienceMs, renewal);
    }
    return accessTokens;
  },

  async loadSavedCredentials(providerId: string) {
    const loadedFor = session;
    await moveLegacySavedCredentials();
    const [refreshToken, endpoint, accessToken] = await Promise.all([
      getProtectedItem(keys.refreshToken),
      getStoredItem(keys.endpoint(providerId)),
      getProtectedItem(keys.accessToken(providerId)),
    ]);
    // whoever signed out meanwhile must not come back from the device
    if (session !== loadedFor) return accessTokens[providerId] ?? null;
    if (refreshToken) heldRefreshToken = refreshToken;
    if (endpoint) endpoints[providerId] = endpoint;
    if (accessToken) holdAccessToken(providerId, withoutBearer(accessToken));
    return accessToken;
  },

  /** Renews the tokens of these providers when the user's own needs it. */
  async refreshAccessTokens(appKey: string | undefined, providerIds: string[], source = 'app') {
    if (renewal) return;
    const isMainValid = validateToken(AuthService.quenterraAccessToken, null, appKey);
    const isRefreshValid = validateTovToken(heldRefreshToken);
    const hasMain = providerIds.includes(mainProvider);
    if (isCookieMode || (isRefreshValid && !(hasMain && isMainValid))) {
      renewal = renew(appKey, providerIds, source);
      await renewal;
    } else if (hasMain && !isRefreshValid && !isMainValid && AuthService.quenterraAccessToken) {
      void AuthService.logout();
    }
  },

  /** Renews one token. True and false are the provider's word; without one it rejects or says nothing. */
  async refreshAccessToken(providerId?: string, source?: string): Promise<boolean | undefined> {
    const endpoint = providerId && endpoints[providerId];
    if (!endpoint) {
      log(`skipping token refresh, no ${providerId ? 'endpoint' : 'authProviderId'}`);
      return false;
    }
    const askedFor = session;
    const old = AuthService.getAccessToken(providerId);
    return inTurn(async () => {
      const renewed = await findRenewedToken(providerId, old);
      if (session !== askedFor) return undefined;
      if (renewed) holdAccessToken(providerId, renewed);
      return renewed ? true : requestToken(providerId, endpoint, source);
    });
  },

  /** Signs the user out here at once. The service hears of it as soon as it can be reached. */
  async logout() {
    void removeStoredItem(keys.lastAddPhonePrompt);
    const token = AuthService.quenterraAccessToken;
    const request = requestLogout(validateToken(token, null, currentAppKey) ? token : null);
    signOut = request;
    log('Clearing tokens');
    AuthService.clearAllTokens();
    AuthService.notifyAuthorizationChanged();
    await request;
  },
};

/** The token that another root or browser tab got while this one waited for its turn. */
async function findRenewedToken(providerId: string, old: string | null) {
  const held = AuthService.getAccessToken(providerId);
  if (held !== old) return held;
  const heldFor = session;
  const [accessToken, refreshToken] = await Promise.all([
    getProtectedItem(keys.accessToken(providerId)),
    getProtectedItem(keys.refreshToken),
  ]);
  if (session !== heldFor) return null;
  if (refreshToken) heldRefreshToken = refreshToken;
  return accessToken !== old && validateTovToken(accessToken) ? accessToken : null;
}

async function requestToken(providerId: string, endpoint: string, source?: string) {
  if (!isCookieMode && !validateTovToken(heldRefreshToken)) {
    log('Token refresh failed: no valid tov token. User is logged-out or token is expired.');
    keepAccessToken(providerId, null);
    return false;
  }
  const askedFor = session;
  const response = await requestAccessToken(endpoint, heldRefreshToken, source);
  const tokens = response.ok ? await response.json() : undefined;
  if (session !== askedFor) {
    log('dropped the tokens of a former session');
    return undefined;
  }
  if (!tokens) {
    log(`token refresh failed, status:${response.status}, authProviderId:${providerId}`);
    if (![401, 403].includes(response.status)) return undefined;
    keepAccessToken(providerId, null);
    return false;
  }
  keepAccessToken(providerId, withoutBearer(tokens.access_token));
  keepRefreshToken(tokens.tov_token || null);
  if (tokens.access_token && heldRefreshToken) {
    AuthService.sendTokenDataToNative({
      authProviderId: providerId,
      accessToken: `${tokens.token_type} ${tokens.access_token}`,
      refreshToken: heldRefreshToken,
    });
  }
  return true;
}

async function renew(appKey: string | undefined, providerIds: string[], source: string) {
  await within(signOutPatienceMs, signOut);
  const renewedFor = session;
  for (const providerId of providerIds) {
    if (!endpoints[providerId]) continue;
    await AuthService.refreshAccessToken(providerId, source).catch(error =>
      log(`no answer to the token refresh of ${providerId}`, error),
    );
  }
  AuthService.notifyAuthorizationChanged();
  renewal = undefined;
  // someone else has signed in meanwhile, and was told that a renewal was running already
  if (session !== renewedFor) void AuthService.refreshAccessTokens(appKey, providerIds, source);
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

/** The shell's tokens are taken as they are; those of other providers are renewed to match. */
function followShell(event: NativeEvents['AuthorizationChanged']) {
  const { appKey, authProviderId, token, refreshToken, refreshTokenUrl, source } = event;
  if (!token && !refreshToken) {
    AuthService.clearAllTokens();
  } else {
    AuthService.refreshToken = refreshToken;
    if (authProviderId) {
      endpoints[authProviderId] = refreshTokenUrl ?? null;
      AuthService.setAccessToken(authProviderId, token);
    }
  }
  AuthService.notifyAuthorizationChanged();
  const others = idsOf(targetProviders).filter(id => id !== authProviderId);
  void AuthService.refreshAccessTokens(appKey, others, source);
}

addNativeListener('AuthorizationChanged', followShell);
