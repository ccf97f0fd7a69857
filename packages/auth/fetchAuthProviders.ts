import debug from 'debug';

import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { bodyOf } from '~/kit/loading/bodyOf';
import { getStoredItem, setStoredItem } from '~/kit/storage';
import { createSharedRuns } from '~/kit/utilities/createSharedRuns';
import { AccountsService } from '~/service/AccountsService';
import { buildUrl } from '~/service/buildUrl';
import { readAsGuest } from '~/service/readAsGuest';

import { type AuthProviderRecord, excludeSocialAuthProviders } from './AuthProviderRecord';

const log = debug('umo:auth:fetchAuthProviders');

interface AppKeys {
  appKey?: string;
  orgKey?: string;
}

const storageKey = ({ appKey, orgKey }: AppKeys) => `auth_providers_${appKey || orgKey}` as const;

async function findOrgKey(appKey?: string): Promise<string | undefined> {
  try {
    return (await AccountsService.getAppWithBranding(appKey ?? ''))?.org_key;
  } catch (error) {
    log('No organisation key: ', error);
    return undefined;
  }
}

/** Web pages request the providers of the organisation, phones those of the app. */
async function queryOf({ appKey, orgKey }: AppKeys): Promise<[string, string]> {
  const org = hostPlatform === 'web' ? orgKey || (await findOrgKey(appKey)) : undefined;
  return org ? ['org_key', org] : ['app_key', appKey ?? ''];
}

/** When an app starts, several roots and background tasks ask for its auth providers. */
const shareRun = createSharedRuns<AuthProviderRecord[] | undefined>(5000);

/**
 * Loads the auth providers of an app. If that fails, returns the stored list, or undefined if none
 * is stored: an empty list means that the app has no providers.
 */
export async function fetchAuthProviders(keys: AppKeys): Promise<AuthProviderRecord[] | undefined> {
  if (!keys.appKey && !keys.orgKey) return [];
  return shareRun(storageKey(keys), () => requestAuthProviders(keys));
}

async function requestAuthProviders(keys: AppKeys): Promise<AuthProviderRecord[] | undefined> {
  try {
    const url = buildUrl({
      host: getEnvironment().feedsService,
      resource: 'auth-providers',
      queries: [await queryOf(keys)],
    });
    const options = { appKey: keys.appKey, skipCaching: true, skipTimestamp: true };
    const providers: AuthProviderRecord[] = bodyOf(await readAsGuest({ url, ...options }));
    if (!Array.isArray(providers)) throw new Error('the response is not a list');
    void setStoredItem(storageKey(keys), JSON.stringify(providers));
    return providers;
  } catch (error) {
    log('Error fetching auth providers:', error);
    return getStoredAuthProviders(keys);
  }
}

/**
 * Requests the auth providers while the app itself still loads, unless the device has them. Web pages
 * can't: their request needs the organisation key of the app.
 */
export async function prefetchAuthProviders(appKey: string) {
  if (hostPlatform === 'web' || (await getStoredAuthProviders({ appKey }))) return;
  void fetchAuthProviders({ appKey });
}

export async function getStoredAuthProviders(
  keys: AppKeys,
): Promise<AuthProviderRecord[] | undefined> {
  try {
    return JSON.parse((await getStoredItem(storageKey(keys)))!) ?? undefined;
  } catch {
    return undefined;
  }
}

/** The providers whose tokens an app needs, for code that runs without a screen. */
export async function fetchTargetAuthProviders(appKey?: string) {
  if (!appKey) return undefined;
  return excludeSocialAuthProviders((await fetchAuthProviders({ appKey })) ?? []);
}
