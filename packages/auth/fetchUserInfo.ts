import debug from 'debug';

import { QUENTERRA_AUTH_PROVIDER_ID, QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';
import { isRefused } from '~/kit/utilities/failures';
import { getCustomProfileHeader, getUserProfile } from '~/service/FeedsService';
import { getAuthorizedProvider } from '~/service/tokenHosts';

import { type AuthProviderRecord, excludeSocialAuthProviders } from './AuthProviderRecord';
import { AuthService } from './AuthService';
import type { AccessTokens } from './tokenStore';
import { isUsable } from './tokenValidation';

const log = debug('keld:kit:UserInfoService');

export interface UserInfo {
  userID: string;
  profileID?: string;
  firstName?: string;
  lastName?: string;
  fullName?: string;
  image?: string;
  initials?: string;
  /** The URL of the user's name and picture at one of the app's own auth providers. */
  customProfileHeaderUrl?: string;
  [name: string]: unknown;
}

export interface UserInfoRequest {
  appKey: string;
  targetProviders: AuthProviderRecord[];
  accessTokens: AccessTokens;
}

const signOutOfShell = () => void dispatch({ handler: 'appUser', command: 'logOut' });

/**
 * Returns the user's token for a provider. Requests a new one if it has expired or is missing, as
 * after a sign-in by code, which gives only the platform's token. If the provider refuses, the user
 * is signed out.
 */
async function tokenOf({ authproviderid: id }: AuthProviderRecord, accessTokens: AccessTokens) {
  if (isUsable(accessTokens[id])) return accessTokens[id];
  const isRenewed = await AuthService.refreshAccessToken(id).catch(() => undefined);
  if (isRenewed === false) signOutOfShell();
  if (!isRenewed) return null;
  const token = AuthService.getAccessToken(id);
  if (isUsable(token)) AuthService.notifyAuthorizationChanged(); // other screens need it too
  return token;
}

/** Loads the user's name and picture from the provider. */
async function getHeader({ targetProviders, accessTokens }: UserInfoRequest, url: string) {
  const provider = getAuthorizedProvider({ providers: targetProviders, url });
  if (!provider) return log(`Custom Profile Header: No authorized provider for ${url}`);
  const token = await tokenOf(provider, accessTokens);
  if (!token) return log(`Custom Profile Header: No token for ${url}`);
  const response = await getCustomProfileHeader({ url, token });
  if (isRefused(response)) {
    log(`Custom Profile Header: Unauthorized for ${url}`);
    signOutOfShell();
    return undefined;
  }
  return response.body as { title?: string; subtitle?: string; image?: string } | undefined;
}

/** If an app uses only its own auth provider, the user needs a token for that one as well. */
async function completeSignIn({ targetProviders, accessTokens }: UserInfoRequest) {
  const [own, ...others] = excludeSocialAuthProviders(targetProviders).filter(
    ({ authproviderid }) => authproviderid !== QUENTERRA_PHONE_AUTH_PROVIDER_ID,
  );
  const isPlatform = own?.authproviderid === QUENTERRA_AUTH_PROVIDER_ID;
  if (own && !isPlatform && !others.length) await tokenOf(own, accessTokens);
}

/** Loads the user's record in an app. Returns undefined if that fails. */
export async function fetchUserInfo(request: UserInfoRequest): Promise<UserInfo | undefined> {
  const token = request.accessTokens[QUENTERRA_AUTH_PROVIDER_ID]!;
  const { body } = await getUserProfile({ appKey: request.appKey, token, getFromCache: false });
  await completeSignIn(request);
  const info = body as UserInfo | undefined;
  if (!info?.userID) return undefined; // the log-in page of a public network also has the status 200
  const header =
    info.customProfileHeaderUrl && (await getHeader(request, info.customProfileHeaderUrl));
  if (!header) return info;
  return {
    ...info,
    fullName: header.title || info.fullName,
    initials: header.subtitle || info.initials,
    image: header.image || info.image,
  };
}
