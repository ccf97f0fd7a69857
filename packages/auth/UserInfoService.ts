import isEqual from 'react-fast-compare';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { createEmitter } from '~/kit/emitter';
import { addNativeListener } from '~/kit/nativeEvents';
import { getProtectedItem, setProtectedItem } from '~/kit/storage/protectedStorage';

import type { AuthProviderRecord } from './AuthProviderRecord';
import { AuthService } from './AuthService';
import { fetchUserInfo, type UserInfo, type UserInfoRequest } from './fetchUserInfo';
import { holderOf } from './tokenValidation';

/** Who is signed in, for each app of the process. The device remembers it for the next start. */

interface Change {
  appKey: string;
  userInfo?: UserInfo;
}

const infos = new Map<string, UserInfo>();
const providersOf = new Map<string, AuthProviderRecord[]>();
/** Each event is the key of the app whose user has changed. */
const changes = createEmitter<Record<string, Change>>();

/** Changes when a user leaves: what was asked for before is about them. */
let session = 0;

function setUserInfo(appKey: string, userInfo?: UserInfo) {
  if (userInfo) infos.set(appKey, userInfo);
  else infos.delete(appKey);
  changes.emit(appKey, { appKey, userInfo });
}

const storageKey = (appKey: string) => `user_info_${appKey}` as const;

/** What is stored outlives many tokens, so it goes with the name of their holder. */
const holderIn = ({ accessTokens }: UserInfoRequest) =>
  holderOf(accessTokens[QUENTERRA_AUTH_PROVIDER_ID]);

function storeInfo(request: UserInfoRequest, info: UserInfo) {
  const holder = holderIn(request);
  if (holder) void setProtectedItem(storageKey(request.appKey), JSON.stringify({ holder, info }));
}

async function readStoredInfo(request: UserInfoRequest): Promise<UserInfo | undefined> {
  try {
    const text = await getProtectedItem(storageKey(request.appKey));
    const { holder, info } = JSON.parse(text!);
    return holder === holderIn(request) ? info : undefined;
  } catch {
    return undefined;
  }
}

/** Whether there is anyone to ask for. */
const hasUser = ({ appKey, targetProviders, accessTokens }: UserInfoRequest) =>
  Boolean(appKey && targetProviders.length && accessTokens[QUENTERRA_AUTH_PROVIDER_ID]);

/** Asks the service. Without an answer the user stays who they were. */
async function refreshUserInfo(request: UserInfoRequest) {
  const { appKey } = request;
  if (!hasUser(request)) {
    if (infos.has(appKey)) setUserInfo(appKey, undefined);
    return undefined;
  }
  const askedFor = session;
  const info = await fetchUserInfo(request);
  if (session === askedFor && info && !isEqual(info, infos.get(appKey))) {
    storeInfo(request, info);
    setUserInfo(appKey, info);
  }
  return infos.get(appKey);
}

/** The user as this device knows them, renewed behind the screen; asks the service for a new one. */
async function loadUserInfo(request: UserInfoRequest) {
  const { appKey, targetProviders } = request;
  providersOf.set(appKey, targetProviders);
  if (!hasUser(request)) return undefined;
  if (infos.has(appKey)) return infos.get(appKey);

  const askedFor = session;
  const stored = await readStoredInfo(request);
  const fresh = refreshUserInfo(request);
  if (stored && session === askedFor && !infos.has(appKey)) infos.set(appKey, stored);
  return infos.get(appKey) ?? fresh;
}

/** Renews the user wherever a screen shows them. */
function refreshShown() {
  const accessTokens = AuthService.getAccessTokens();
  for (const appKey of changes.getHeardEvents()) {
    void refreshUserInfo({ appKey, targetProviders: providersOf.get(appKey) ?? [], accessTokens });
  }
}

function forgetUser() {
  session++;
  for (const appKey of [...infos.keys()]) setUserInfo(appKey, undefined);
}

AuthService.addListener('UserLeft', forgetUser, 'UserInfoService');
AuthService.addListener('AuthorizationChanged', refreshShown, 'UserInfoService');
addNativeListener('NotifyAppUserSettingsUpdated', refreshShown);

export const UserInfoService = {
  loadUserInfo,
  refreshUserInfo,
  setUserInfo,

  /** Listens to the changes of an app's user until the returned function is called. */
  addListener: (appKey: string, callback: (change: Change) => void) =>
    changes.listen(appKey, callback),
};
