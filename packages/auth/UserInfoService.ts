import isEqual from 'react-fast-compare';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { createEmitter } from '~/kit/emitter';
import { addNativeListener } from '~/kit/nativeEvents';
import { getProtectedItem, setProtectedItem } from '~/kit/storage/protectedStorage';
import { createSharedRuns } from '~/kit/utilities/createSharedRuns';

import type { AuthProviderRecord } from './AuthProviderRecord';
import { AuthService } from './AuthService';
import { fetchUserInfo, type UserInfo, type UserInfoRequest } from './fetchUserInfo';
import { type AccessTokens, getSignInId, replaceUser } from './tokenStore';
import { holderOf } from './tokenValidation';

/** The signed-in user's record in each app, in memory and on the device for the next start. */

interface Change {
  appKey: string;
  userInfo?: UserInfo;
}

const infos = new Map<string, UserInfo>();
const providersOf = new Map<string, AuthProviderRecord[]>();
/** Emits an event when the user's record in an app changes. The event name is the app key. */
const changes = createEmitter<Record<string, Change>>();

function setUserInfo(appKey: string, userInfo?: UserInfo) {
  if (userInfo) infos.set(appKey, userInfo);
  else infos.delete(appKey);
  changes.emit(appKey, { appKey, userInfo });
}

const storageKey = (appKey: string) => `user_info_${appKey}` as const;

/**
 * Identifies the user of the tokens, also after a restart. The tokens themselves can't, because they
 * change, and not all of them contain the user's id.
 */
const holderIn = ({ accessTokens }: UserInfoRequest) =>
  holderOf(accessTokens[QUENTERRA_AUTH_PROVIDER_ID]) ?? getSignInId();

function storeInfo(request: UserInfoRequest, info: UserInfo) {
  const holder = holderIn(request);
  if (holder) void setProtectedItem(storageKey(request.appKey), JSON.stringify({ holder, info }));
}

async function readStoredInfo(request: UserInfoRequest): Promise<UserInfo | undefined> {
  try {
    const text = await getProtectedItem(storageKey(request.appKey));
    const { holder, info } = JSON.parse(text!);
    return holder && holder === holderIn(request) ? info : undefined;
  } catch {
    return undefined;
  }
}

const hasUser = ({ appKey, targetProviders, accessTokens }: UserInfoRequest) =>
  Boolean(appKey && targetProviders.length && accessTokens[QUENTERRA_AUTH_PROVIDER_ID]);

/** Fetches a new record. If that fails, returns the old one. */
async function refreshUserInfo(request: UserInfoRequest) {
  const { appKey } = request;
  if (!hasUser(request)) {
    if (infos.has(appKey)) setUserInfo(appKey, undefined);
    return undefined;
  }
  const person = AuthService.getPersonNumber();
  const info = await fetchUserInfo(request);
  if (!info || AuthService.getPersonNumber() !== person) return infos.get(appKey);
  const known = infos.get(appKey);
  if (known && known.userID !== info.userID) replaceUser();
  if (!isEqual(info, infos.get(appKey))) {
    storeInfo(request, info);
    setUserInfo(appKey, info);
  }
  return info;
}

/** When an app starts, several roots load the same user at once. */
const shareRun = createSharedRuns<UserInfo | undefined>();

/**
 * Returns the stored record at once, and fetches a new one in the background. If none is stored,
 * this waits for the new one.
 */
async function loadUserInfo(request: UserInfoRequest) {
  const { appKey, targetProviders } = request;
  providersOf.set(appKey, targetProviders);
  if (!hasUser(request)) return undefined;
  if (infos.has(appKey)) return infos.get(appKey);

  const person = AuthService.getPersonNumber();
  const stored = await readStoredInfo(request);
  // the request has the tokens of the last user
  if (AuthService.getPersonNumber() !== person) return infos.get(appKey);
  const fresh = shareRun(`${appKey} ${person}`, () => refreshUserInfo(request));
  if (stored && !infos.has(appKey)) infos.set(appKey, stored);
  return infos.get(appKey) ?? fresh;
}

/** Those with which the records were fetched last. */
let lastTokens: AccessTokens | undefined;

/** Fetches new records for all apps that are shown on a screen. */
function refreshShown() {
  const accessTokens = AuthService.getAccessTokens();
  lastTokens = accessTokens;
  for (const appKey of changes.getEventsWithListeners()) {
    void refreshUserInfo({ appKey, targetProviders: providersOf.get(appKey) ?? [], accessTokens });
  }
}

function forgetUser() {
  for (const appKey of [...infos.keys()]) setUserInfo(appKey, undefined);
}

/**
 * "AuthorizationChanged" also follows a renewal that has brought no new token. If the service has refused
 * the old one, another request would lead to another renewal, and so on without end.
 */
function refreshForNewTokens() {
  if (AuthService.getAccessTokens() !== lastTokens) refreshShown();
}

AuthService.addListener('UserLeft', forgetUser, 'UserInfoService');
AuthService.addListener('AuthorizationChanged', refreshForNewTokens, 'UserInfoService');
addNativeListener('NotifyAppUserSettingsUpdated', refreshShown);

export const UserInfoService = {
  loadUserInfo,
  refreshUserInfo,
  refreshShown,
  setUserInfo,

  /**
   * Listens to changes of the user's record until the returned function is called. There is only this
   * event. Error reports contain the context.
   */
  addListener: (
    appKey: string,
    _eventName: 'UserInfoChanged',
    callback: (change: Change) => void,
    context?: string,
  ) => changes.listen(appKey, callback, context),
};
