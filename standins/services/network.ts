import type { App } from './accounts.ts';
import type { Fixtures } from './fixtures.ts';

type Owned = { app_key?: string };

/**
 * The app whose records people see in this one. Most apps of a network have no records of their own, and
 * show those of its first church.
 */
export function ownerFor(appKey: string, records: Owned[], data: Fixtures): string {
  if (records.some(({ app_key }) => app_key === appKey)) return appKey;
  const apps = data.list<App>('apps');
  const network = apps.find(({ id }) => id === appKey)?.container_app_key ?? appKey;
  return apps.find(({ container_app_key }) => container_app_key === network)?.id ?? appKey;
}

/** The query of a list, with the records of that app. */
export function queryOfOwner(query: URLSearchParams, records: Owned[], data: Fixtures) {
  const appKey = query.get('filter[app_key]');
  const changed = new URLSearchParams(query);
  if (appKey) changed.set('filter[app_key]', ownerFor(appKey, records, data));
  return changed;
}
