import debug from 'debug';
import isEqual from 'react-fast-compare';

import { QUENTERRA_AUTH_PROVIDER_ID, QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { addNativeListener } from '~/kit/nativeEvents';
import { getCustomProfileHeader, getUserProfile } from '~/service/FeedsService';
import { getAuthorizedProvider } from '~/service/tokenHosts';

import { type AuthProviderRecord, excludeSocialAuthProviders } from './AuthProviderRecord';
import { type AccessTokens, AuthService } from './AuthService';

/** Who is signed in, for each app of the process. */

const log = debug('keld:kit:UserInfoService');

export interface UserInfo {
  userID: string;
  profileID?: string;
  firstName?: string;
  lastName?: string;
  fullName?: string;
  image?: string;
  initials?: string;
  /** Where one of the app's own providers names the user in its way. */
  customProfileHeaderUrl?: string;
  [name: string]: unknown;
}

interface Request {
  appKey: string;
  targetProviders: AuthProviderRecord[];
  accessTokens: AccessTokens;
}

interface Listener {
  appKey: string;
  callback: (change: { appKey: string; userInfo?: UserInfo }) => void;
}

const infos = new Map<string, UserInfo>();
const providersOf = new Map<string, AuthProviderRecord[]>();
let listeners: Listener[] = [];

/** Changes when a user leaves: what was asked for before is about them. */
let session = 0;

function setUserInfo(appKey: string, userInfo?: UserInfo) {
  if (userInfo) infos.set(appKey, userInfo);
  else infos.delete(appKey);
  const told = listeners.filter(listener => listener.appKey === appKey);
  for (const { callback } of told) callback({ appKey, userInfo });
}

/**
 * The user's token of a provider. A sign-in by code brings only the platform's, so the others are
 * asked for when they are needed. One that the provider refuses ends the sign-in.
 */
async function tokenOf(
  { authproviderid: id }: AuthProviderRecord,
  accessTokens: AccessTokens,
): Promise<string | null> {
  if (accessTokens[id]) return accessTokens[id];
  const isRefused = (await AuthService.refreshAccessToken(id).catch(() => undefined)) === false;
  if (isRefused) void dispatch({ handler: 'appUser', command: 'logOut' });
  return AuthService.getAccessToken(id);
}

/** What the provider's own record of the user replaces. */
async function getHeader(
  { targetProviders, accessTokens }: Request,
  url: string,
  getFromCache: boolean,
) {
  const provider = getAuthorizedProvider({ providers: targetProviders, url });
  if (!provider) return log(`Custom Profile Header: No authorized provider for ${url}`);
  const token = getFromCache
    ? accessTokens[provider.authproviderid]
    : await tokenOf(provider, accessTokens);
  if (!token) return log(`Custom Profile Header: No token for ${url}`);
  const { status, body } = await getCustomProfileHeader({ url, token, getFromCache });
  if (status === 401 || status === 403) {
    log(`Custom Profile Header: Unauthorized for ${url}`);
    void dispatch({ handler: 'appUser', command: 'logOut' });
    return undefined;
  }
  return body as { title?: string; subtitle?: string; image?: string } | undefined;
}

/** An app with a provider of its own needs that one's token: the platform's alone is half a sign-in. */
async function completeSignIn({ targetProviders, accessTokens }: Request) {
  const own = excludeSocialAuthProviders(targetProviders).filter(
    ({ authproviderid }) => authproviderid !== QUENTERRA_PHONE_AUTH_PROVIDER_ID,
  );
  if (own.length === 1) await tokenOf(own[0], accessTokens);
}

/** The user, or nothing without an answer. */
async function fetchUser(request: Request, getFromCache: boolean): Promise<UserInfo | undefined> {
  const token = request.accessTokens[QUENTERRA_AUTH_PROVIDER_ID]!;
  const { body } = await getUserProfile({ appKey: request.appKey, token, getFromCache });
  if (!getFromCache) await completeSignIn(request);
  if (!body) return undefined;
  const info = body as UserInfo;
  const header =
    info.customProfileHeaderUrl &&
    (await getHeader(request, info.customProfileHeaderUrl, getFromCache));
  if (!header) return info;
  return {
    ...info,
    fullName: header.title || info.fullName,
    initials: header.subtitle || info.initials,
    image: header.image || info.image,
  };
}

/** Whether there is anyone to ask for. */
const hasUser = ({ appKey, targetProviders, accessTokens }: Request) =>
  Boolean(appKey && targetProviders.length && accessTokens[QUENTERRA_AUTH_PROVIDER_ID]);

/** Asks the service. Without an answer the user stays who they were. */
async function refreshUserInfo(request: Request) {
  const { appKey } = request;
  if (!hasUser(request)) {
    if (infos.has(appKey)) setUserInfo(appKey, undefined);
    return undefined;
  }
  const askedFor = session;
  const info = await fetchUser(request, false);
  if (session !== askedFor) return infos.get(appKey);
  if (info && !isEqual(info, infos.get(appKey))) setUserInfo(appKey, info);
  return infos.get(appKey);
}

/** The user as this device knows them, renewed behind the screen; asks the service for a new one. */
async function loadUserInfo(request: Request) {
  const { appKey, targetProviders } = request;
  providersOf.set(appKey, targetProviders);
  if (!hasUser(request)) return undefined;
  if (infos.has(appKey)) return infos.get(appKey);

  const askedFor = session;
  const stored = await fetchUser(request, true);
  const fresh = refreshUserInfo(request);
  if (!stored || session !== askedFor || infos.has(appKey)) return fresh;
  infos.set(appKey, stored);
  return stored;
}

/** Renews the user wherever a screen shows them. */
function refreshShown() {
  const accessTokens = { ...AuthService.getAccessTokens() };
  for (const appKey of new Set(listeners.map(listener => listener.appKey))) {
    void refreshUserInfo({ appKey, targetProviders: providersOf.get(appKey) ?? [], accessTokens });
  }
}

AuthService.addListener(
  'UserLeft',
  () => {
    session++;
    for (const appKey of [...infos.keys()]) setUserInfo(appKey, undefined);
  },
  'UserInfoService',
);
AuthService.addListener('AuthorizationChanged', refreshShown, 'UserInfoService');
addNativeListener('NotifyAppUserSettingsUpdated', refreshShown);

export const UserInfoService = {
  loadUserInfo,
  refreshUserInfo,
  setUserInfo,

  /** Listens to the changes of an app's user until the returned function is called. */
  addListener(appKey: string, callback: Listener['callback']) {
    const listener = { appKey, callback };
    listeners = [...listeners, listener];
    return () => {
      listeners = listeners.filter(other => other !== listener);
    };
  },
};
