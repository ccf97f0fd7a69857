import { getEnvironment } from '~/kit/environment';
import { bodyOf, LoadError } from '~/kit/loading/bodyOf';
import { createSharedRuns } from '~/kit/utilities/createSharedRuns';
import { isNotFound } from '~/kit/utilities/failures';

import { type AddressQuery, buildUrl } from './buildUrl';
import { createLruStore } from './lruStore';
import { prefetch, takePrefetched, waitForPrefetch } from './prefetch';
import { readAsGuest } from './readAsGuest';

/** The record of an app. `_embedded` contains only the parts that were requested. */
export interface AppRecord {
  /** The app key. */
  id: string;
  org_key: string;
  title: string;
  short_code: string;
  timezone?: { name: string };
  internal?: boolean;
  /** True for an app that lists other apps, its members. */
  is_container?: boolean;
  _embedded?: {
    'web-app'?: { custom_path?: string };
    'app-store-info'?: { short_app_title?: string };
    'app-features'?: { name: string; enabled: boolean }[];
    'container-app-info'?: { member_apps_label?: string };
    branding?: any;
  };
}

export interface Membership {
  id: string;
  app_key: string;
  _embedded: { app: { id: string; title: string } };
}

const parts = {
  includeAppStoreInfo: 'app-store-info',
  includeBranding: 'branding',
  includeFeatures: 'app-features',
  includeContainerAppInfo: 'container-app-info',
  includeWebApp: 'web-app',
} as const;

type Options = Partial<Record<keyof typeof parts, boolean>>;

const allParts: Options = Object.fromEntries(Object.keys(parts).map(name => [name, true]));

const addressOf = (resource: string, query: AddressQuery & { id?: string }) =>
  buildUrl({ host: getEnvironment().accountsService, resource, ...query });

const read = async (url: string, appKey?: string) =>
  bodyOf(await readAsGuest({ url, appKey, skipCaching: true }));

/** The last record of each app, by URL. It is the same for all users, so a sign-out keeps it. */
const storedApps = createLruStore('apps', 20);

async function readStoredApp(url: string): Promise<AppRecord | undefined> {
  try {
    return JSON.parse((await storedApps.get(url))!);
  } catch {
    return undefined;
  }
}

const appUrl = (appKey: string, includes: string[]) =>
  addressOf('app', { id: appKey, ...(includes.length && { includes }) });

/** Not the URL itself: the request that a prefetch sends would wait for its own response. */
const prefetchName = (url: string) => `app ${url}`;

/** Loads an app. If that fails, returns the stored copy, except after a 404. */
async function getApp(appKey: string, options: Options = {}): Promise<AppRecord> {
  if (!appKey) throw new Error('No app key');
  const names = Object.keys(parts) as (keyof typeof parts)[];
  const includes = names.filter(name => options[name]).map(name => parts[name]);
  const url = appUrl(appKey, includes);
  const prefetched = await takePrefetched<AppRecord>(prefetchName(url));
  if (prefetched) return prefetched;
  try {
    const app = await read(url, appKey);
    if (!app?.id) throw new Error('The response contains no app');
    storedApps.set(url, JSON.stringify(app)).catch(() => {}); // the copy is only a fallback
    return app;
  } catch (error) {
    const isGone = error instanceof LoadError && isNotFound(error.failure);
    const stored = isGone ? undefined : await readStoredApp(url);
    if (!stored) throw error;
    return stored;
  }
}

/** When an app starts, several roots and background tasks ask for its record. */
const shareRun = createSharedRuns<AppRecord>(5000);

/** Loads apps and their settings. A request that fails rejects. */
export const AccountsService = {
  getApp,

  /** The app with all its parts. */
  getWholeApp: (appKey: string) => shareRun(appKey, () => getApp(appKey, allParts)),

  /** The app with all its parts at once, if this device knows it. */
  async getStoredApp(appKey: string) {
    const url = appUrl(appKey, Object.values(parts));
    await waitForPrefetch(prefetchName(url));
    return readStoredApp(url);
  },

  /** Requests an app with all its parts before a screen needs it, unless the device has it. */
  async prefetchApp(appKey: string) {
    const url = appUrl(appKey, Object.values(parts));
    if (!(await readStoredApp(url))) prefetch(prefetchName(url), () => getApp(appKey, allParts));
  },

  getAppWithBranding: (appKey: string) => getApp(appKey, { includeBranding: true }),

  /** Loads all records of a type, such as "global-configs" with `[['filter[app_key]', appKey]]`. */
  async getAll(resource: string, queries: [key: string, value: string][]) {
    const { _embedded } = await read(addressOf(resource, { queries }));
    return { data: _embedded as Record<string, any[] | undefined> };
  },

  /** Loads one page of the member apps of a container app. The first page is 1. */
  async getContainerAppMemberships(appKey: string, page: number, size: number) {
    const url = addressOf('container-app-membership', {
      filters: [['container_app_key', appKey]],
      pages: [
        ['number', page],
        ['size', size],
      ],
      includes: ['app'],
    });
    const { total, _embedded } = await read(url, appKey);
    const memberships: Membership[] = _embedded['container-app-memberships'];
    return { total: total as number, memberships };
  },
};
