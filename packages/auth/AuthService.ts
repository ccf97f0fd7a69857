import { addNativeListener } from '~/kit/nativeEvents';
import { setRefreshToken, setTokenData } from '~/kit/NativeHelpers';
import type { NativeEvents } from '~/kit/PlatformBridge';
import { within } from '~/kit/utilities/within';

import { addListener, dispatch } from './authEvents';
import type { AuthProviderRecord } from './AuthProviderRecord';
import * as held from './heldTokens';
import { refreshAccessToken, refreshAccessTokens, renewal } from './renewTokens';
import { signOut } from './signOut';
import { validateToken } from './tokenValidation';

const { mainProvider } = held;

let currentAppKey: string | undefined;
let targetProviders: AuthProviderRecord[] = [];

/** The refresh tokens that roots were started with. Whoever signs out must not come back by theirs. */
const launchTokens = new Set<string>();

const idsOf = (providers: AuthProviderRecord[]) => [
  ...new Set(providers.map(provider => provider.authproviderid)),
];

/** A screen waits only this long for a token that is about to expire. */
const renewalPatienceMs = 4000;

/** The one token store of the process, which renews its tokens and keeps in step with the shell. */
export const AuthService = {
  get refreshToken() {
    return held.refreshToken;
  },
  set refreshToken(token: string | null | undefined) {
    held.setRefreshToken(token);
  },

  /** Whether a renewal runs. */
  get isRefreshing() {
    return Boolean(renewal);
  },

  get refreshTokenEndpoint() {
    return held.endpoints[mainProvider] ?? undefined;
  },

  get quenterraAccessToken() {
    return held.getAccessToken(mainProvider);
  },

  get quenterraAccessTokenWithBearer() {
    const token = AuthService.quenterraAccessToken;
    return token && `Bearer ${token}`;
  },

  getCurrentAppKey: () => currentAppKey,
  getAccessToken: held.getAccessToken,
  getAccessTokens: () => held.accessTokens,
  getRefreshTokenEndpoint: (providerId: string) => held.endpoints[providerId] ?? null,

  setAccessToken: held.setAccessToken,
  setRefreshTokenEndpoint: held.setRefreshTokenEndpoint,
  clearAccessToken: (providerId: string) => held.setAccessToken(providerId, null),
  clearRefreshToken: () => held.setRefreshToken(null),
  clearAllTokens: held.clearAllTokens,
  loadSavedCredentials: held.loadSavedCredentials,

  sendRefreshTokenToNative() {
    if (held.refreshToken) setRefreshToken(held.refreshToken);
  },
  sendTokenDataToNative: setTokenData,

  addListener,
  notifyAuthorizationChanged: () => dispatch('AuthorizationChanged'),

  refreshAccessToken,
  refreshAccessTokens,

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
    const before = held.accessTokens;
    for (const { authproviderid: id, token_url } of providers) {
      await held.loadSavedCredentials(id);
      if (token_url) held.endpoints[id] = token_url;
    }
    if (held.accessTokens !== before) dispatch('AuthorizationChanged');
    if (tovToken && !launchTokens.has(tovToken)) {
      launchTokens.add(tovToken);
      if (!held.refreshToken) held.setRefreshToken(tovToken);
    }
    void refreshAccessTokens(appKey, idsOf(providers), source);
    // a usable token is used at once, and renewed behind the screen
    const mainToken = AuthService.quenterraAccessToken;
    const isSignedIn = mainToken || held.refreshToken;
    if (isSignedIn && !validateToken(mainToken, null, appKey)) {
      await within(renewalPatienceMs, renewal);
    }
    return held.accessTokens;
  },

  logout: () => signOut(currentAppKey),
};

/** The shell's tokens are taken as they are; those of other providers are renewed to match. */
function followShell(event: NativeEvents['AuthorizationChanged']) {
  const { appKey, authProviderId, token, refreshToken, refreshTokenUrl, source } = event;
  if (!token && !refreshToken) {
    held.clearAllTokens();
  } else {
    held.setRefreshToken(refreshToken);
    if (authProviderId) {
      held.endpoints[authProviderId] = refreshTokenUrl ?? null;
      held.setAccessToken(authProviderId, token);
    }
  }
  dispatch('AuthorizationChanged');
  const others = idsOf(targetProviders).filter(id => id !== authProviderId);
  void refreshAccessTokens(appKey, others, source);
}

addNativeListener('AuthorizationChanged', followShell);
