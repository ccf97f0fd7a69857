import debug from 'debug';

import { dispatch } from '~/kit/dispatch';
import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { dispatchAction, getRootAppKey } from '~/kit/NativeHelpers';
import { openAddress } from '~/kit/openAddress';

import { appendQueryParams } from './appendQueryParams';
import { POPUP_HEIGHT, POPUP_WIDTH } from './authConstants';
import type { AuthProviderRecord } from './AuthProviderRecord';
import { AuthService } from './AuthService';
import { isCookieMode } from './cookieMode';
import { isLogoutPending, waitForLastUser } from './requestLogout';
import { leaveMarkToPopup, setSignInMark } from './signInMark';

const log = debug('keld:kit:AuthService');

interface SignIn {
  appKey: string;
  /** The provider that the user chose. */
  provider: AuthProviderRecord;
  /** The provider whose token the app needs. */
  targetProvider?: AuthProviderRecord;
  /** In browsers: the URL to which the provider's sign-in page redirects. */
  customReturnUrl?: string;
  source?: string;
  openInNewTab?: boolean;
}

interface Tokens {
  accessToken?: string;
  refreshToken?: string;
}

/** Opens the provider's own sign-in page. On phones the native shell does this. */
export function authenticate({ targetProvider, ...signIn }: SignIn) {
  log(`target:${targetProvider?.authproviderid}, selected:${signIn.provider.authproviderid}`);
  if (!targetProvider) return;
  AuthService.setRefreshTokenEndpoint(targetProvider.authproviderid, targetProvider.token_url);
  if (hostPlatform === 'web') void openSignInPage(targetProvider.authproviderid, signIn);
  else void loginFromNativeBridge(targetProvider, signIn.provider, signIn.source);
}

const sourceQuery = (source?: string) => (source ? [`source=${source}`] : []);

async function openSignInPage(targetId: string, signIn: Omit<SignIn, 'targetProvider'>) {
  const { appKey, provider, customReturnUrl, source, openInNewTab } = signIn;
  const returnUrl = customReturnUrl || `${getEnvironment().host}/${appKey}/auth`;
  const address = appendQueryParams(provider.auth_url!, [
    `branding_app_key=${appKey}`,
    ...sourceQuery(source),
    `return_url=${encodeURIComponent(returnUrl)}`,
    'skip_deep_link=true',
    ...(isCookieMode ? ['use_refresh_cookie=true'] : []),
  ]);

  // `AuthRedirect` runs in the popup and calls this function of the window that opened it
  Object.assign(window, {
    reloadAuth({ accessToken, refreshToken }: Tokens) {
      log('reloadAuth');
      if (accessToken) AuthService.setAccessToken(targetId, accessToken);
      if (refreshToken) AuthService.refreshToken = refreshToken;
      void AuthService.loadSavedCredentials(targetId);
      AuthService.notifyAuthorizationChanged();
    },
  });

  // otherwise at once: browsers may refuse a popup that opens later than the press
  if (await isLogoutPending()) await waitForLastUser();
  setSignInMark();
  if (openInNewTab && (await openAddress(address, { popup: popup() }))) leaveMarkToPopup();
  else await openAddress(address);
}

function popup() {
  const top = screen.height / 2 - POPUP_HEIGHT / 2;
  const left = screen.width / 2 - POPUP_WIDTH / 2;
  return {
    name: 'quenterra_auth',
    features: `location=yes,height=${POPUP_HEIGHT},width=${POPUP_WIDTH},top=${top},left=${left},scrollbars=yes,status=yes`,
  };
}

/** The shell sends the tokens after the sign-in. */
async function loginFromNativeBridge(
  targetProvider: AuthProviderRecord,
  provider: AuthProviderRecord,
  source?: string,
) {
  const { service_name, auth_handler, auth_url, authproviderid } = provider;
  // on Android this provider doesn't allow its page inside an app
  if (hostPlatform === 'android' && service_name === 'google' && auth_handler === 'browser') {
    const rootAppKey = await getRootAppKey().catch(() => undefined);
    const url = appendQueryParams(auth_url!, [
      ...(rootAppKey ? [`root_app_key=${rootAppKey}`] : []),
      ...sourceQuery(source),
    ]);
    return dispatchAction({ handler: 'externalBrowser', url });
  }
  await dispatch({
    handler: 'appUser',
    command: 'authenticate',
    authProviderId: targetProvider.authproviderid,
    filteredLoginAuthProviderIds: [authproviderid],
    source,
  });
}
