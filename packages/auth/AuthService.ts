import { addNativeListener } from '~/kit/nativeEvents';
import { setRefreshToken as setShellRefreshToken, setTokenData } from '~/kit/NativeHelpers';
import type { NativeEvents } from '~/kit/PlatformBridge';
import { within } from '~/kit/utilities/within';
import { setTokenRenewal } from '~/service/refusedToken';

import { authEvents } from './authEvents';
import type { AuthProviderRecord } from './AuthProviderRecord';
import { moveLegacyTokens } from './moveLegacyTokens';
import { refreshAccessToken } from './refreshAccessToken';
import { isRefreshing, refreshAccessTokens } from './refreshAccessTokens';
import { renewRefusedToken } from './renewRefusedToken';
import { signOut } from './signOut';
import {
  getTokenEndpoint,
  loadTokenEndpoint,
  saveTokenEndpoint,
  setTokenEndpoint,
} from './tokenEndpoints';
import {
  clearAllTokens,
  getAccessToken,
  getAccessTokens,
  getPersonNumber,
  getRefreshToken,
  mainProvider,
  readSavedTokens,
  setAccessToken,
  setRefreshToken,
} from './tokenStore';
import { isMainTokenValid } from './tokenValidation';

let currentAppKey: string | undefined;
let targetProviders: AuthProviderRecord[] = [];

/**
 * The refresh tokens that the shell has passed to roots at launch. Each is used only once: when a
 * root starts again after a sign-out, its old token must not sign the user in.
 */
const launchTokens = new Set<string>();

const idsOf = (providers: AuthProviderRecord[]) => [
  ...new Set(providers.map(provider => provider.authproviderid)),
];

/** How long screens wait for a new token. */
const renewalTimeoutMs = 4000;

async function loadSavedCredentials(providerId: string) {
  await moveLegacyTokens();
  await loadTokenEndpoint(providerId);
  return readSavedTokens(providerId);
}

/** The tokens of the signed-in user. All roots share them, and the shell can replace them. */
export const AuthService = {
  get refreshToken() {
    return getRefreshToken();
  },
  set refreshToken(token: string | null | undefined) {
    setRefreshToken(token);
  },

  /** Whether a renewal is running. */
  get isRefreshing() {
    return isRefreshing();
  },

  get refreshTokenEndpoint() {
    return getTokenEndpoint(mainProvider) ?? undefined;
  },

  get quenterraAccessToken() {
    return getAccessToken(mainProvider);
  },

  get quenterraAccessTokenWithBearer() {
    const token = AuthService.quenterraAccessToken;
    return token && `Bearer ${token}`;
  },

  getCurrentAppKey: () => currentAppKey,
  getAccessToken,
  getAccessTokens,
  getPersonNumber,
  getRefreshTokenEndpoint: getTokenEndpoint,

  setAccessToken,
  setRefreshTokenEndpoint: saveTokenEndpoint,
  clearAccessToken: (providerId: string) => setAccessToken(providerId, null),
  clearRefreshToken: () => setRefreshToken(null),
  clearAllTokens,
  loadSavedCredentials,

  sendRefreshTokenToNative() {
    const token = getRefreshToken();
    if (token) setShellRefreshToken(token);
  },
  sendTokenDataToNative: setTokenData,

  addListener: authEvents.listen,
  notifyAuthorizationChanged: () => authEvents.emit('AuthorizationChanged'),

  refreshAccessToken,
  refreshAccessTokens,

  /** Loads an app's tokens from the device, and renews them when they are about to expire. */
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
    const before = getAccessTokens();
    for (const { authproviderid: id, token_url } of providers) {
      await loadSavedCredentials(id);
      if (token_url) setTokenEndpoint(id, token_url);
    }
    if (getAccessTokens() !== before) authEvents.emit('AuthorizationChanged');
    if (tovToken && !launchTokens.has(tovToken)) {
      launchTokens.add(tovToken);
      if (!getRefreshToken()) setRefreshToken(tovToken);
    }
    const renewal = refreshAccessTokens(appKey, idsOf(providers), source);
    // a screen with a valid token does not wait for the renewal
    const mainToken = getAccessToken(mainProvider);
    const isSignedIn = mainToken || getRefreshToken();
    if (isSignedIn && !isMainTokenValid(mainToken, appKey)) {
      await within(renewalTimeoutMs, renewal);
    }
    return getAccessTokens();
  },

  logout: () => signOut(currentAppKey),
};

/** Takes the tokens that the shell sends. The other providers' tokens are renewed to match. */
function followShell(event: NativeEvents['AuthorizationChanged']) {
  const { appKey, authProviderId, token, refreshToken, refreshTokenUrl, source } = event;
  if (!token && !refreshToken) {
    clearAllTokens();
  } else {
    setRefreshToken(refreshToken);
    if (authProviderId) {
      if (refreshTokenUrl) saveTokenEndpoint(authProviderId, refreshTokenUrl);
      setAccessToken(authProviderId, token);
    }
  }
  authEvents.emit('AuthorizationChanged');
  const others = idsOf(targetProviders).filter(id => id !== authProviderId);
  void refreshAccessTokens(appKey, others, source);
}

addNativeListener('AuthorizationChanged', followShell);

setTokenRenewal(refused => renewRefusedToken(refused, currentAppKey, idsOf(targetProviders)));
