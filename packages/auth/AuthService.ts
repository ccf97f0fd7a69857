import { addNativeListener } from '~/kit/nativeEvents';
import { setRefreshToken as setShellRefreshToken, setTokenData } from '~/kit/NativeHelpers';
import type { NativeEvents } from '~/kit/PlatformBridge';
import { within } from '~/kit/utilities/within';

import { authEvents } from './authEvents';
import type { AuthProviderRecord } from './AuthProviderRecord';
import { moveLegacyTokens } from './moveLegacyTokens';
import { refreshAccessToken } from './refreshAccessToken';
import { getRenewal, refreshAccessTokens } from './refreshAccessTokens';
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
import { validateToken } from './tokenValidation';

let currentAppKey: string | undefined;
let targetProviders: AuthProviderRecord[] = [];

/**
 * The refresh tokens with which the shell has started roots. Each is used once: a root that is started
 * again after a sign-out must not sign the user in.
 */
const launchTokens = new Set<string>();

const idsOf = (providers: AuthProviderRecord[]) => [
  ...new Set(providers.map(provider => provider.authproviderid)),
];

/** How long a screen waits for the renewal of its token. */
const renewalTimeoutMs = 4000;

async function loadSavedCredentials(providerId: string) {
  await moveLegacyTokens();
  await loadTokenEndpoint(providerId);
  return readSavedTokens(providerId);
}

/** The user's tokens, the same for all roots of the process. Renews them, and follows the shell. */
export const AuthService = {
  get refreshToken() {
    return getRefreshToken();
  },
  set refreshToken(token: string | null | undefined) {
    setRefreshToken(token);
  },

  /** Whether a renewal is running. */
  get isRefreshing() {
    return Boolean(getRenewal());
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
    void refreshAccessTokens(appKey, idsOf(providers), source);
    // a screen with a valid token does not wait for the renewal
    const mainToken = getAccessToken(mainProvider);
    const isSignedIn = mainToken || getRefreshToken();
    if (isSignedIn && !validateToken(mainToken, null, appKey)) {
      await within(renewalTimeoutMs, getRenewal());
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
      setTokenEndpoint(authProviderId, refreshTokenUrl);
      setAccessToken(authProviderId, token);
    }
  }
  authEvents.emit('AuthorizationChanged');
  const others = idsOf(targetProviders).filter(id => id !== authProviderId);
  void refreshAccessTokens(appKey, others, source);
}

addNativeListener('AuthorizationChanged', followShell);
