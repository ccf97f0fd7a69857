import { bodyOf, LoadError } from '~/kit/loading/bodyOf';
import type { Read } from '~/kit/loading/loader';
import { isAppKeyUMO } from '~/kit/utilities/apps';
import { isNotFound } from '~/kit/utilities/failures';
import { convertToListItem } from '~/listItems/convertToListItem';
import { AccountsService } from '~/service/AccountsService';
import { getFeaturedApps } from '~/service/FeedsService';
import { DEFAULT_PAGE_SIZE, DOMAIN_APPS } from '~/service/searchDomains';

import { findResults, type ResultPage, toResultPage } from '../findResults';

type PageRead = Read & { page: number };

const none: ResultPage = { items: [], total: 0 };

const miles = 30;

/** A filter for apps near a position, such as "40.02,-105.28". */
export const filterByDistance = (position: string, dist = miles) =>
  JSON.stringify({ loc: [position], dist });

/** The key in a text such as ":north1". Empty if the text is an ordinary search. */
const keyIn = (text: string) =>
  text.startsWith(':') ? text.replace(/[^a-z\d]/gi, '').toUpperCase() : '';

async function findAppByKey(key: string): Promise<ResultPage> {
  if (key.length !== 6) return none;
  try {
    const { id, title } = await AccountsService.getApp(key);
    const app = convertToListItem({ fields: { app_key: id, title } }, 'app');
    return toResultPage([app], 1, 1);
  } catch (error) {
    if (error instanceof LoadError && isNotFound(error.failure)) return none;
    throw error;
  }
}

export interface AppsRequest {
  containerAppKey: string;
  text: string;
  /** Latitude and longitude. */
  position?: string;
}

/** Finds members of a container app by name and distance, or any app by its key. */
export async function findApps(read: PageRead, { containerAppKey, text, position }: AppsRequest) {
  const key = keyIn(text);
  if (key) return read.getFromCache ? Promise.reject(new Error('Not stored')) : findAppByKey(key);
  return findResults({
    ...read,
    domain: DOMAIN_APPS,
    containerAppKey,
    query: text && `${text}*`,
    filterQuery: position && filterByDistance(position),
  });
}

/** What people see before they search: featured apps in the church directory, else the members. */
export async function findFeaturedApps(read: PageRead, { appKey }: { appKey: string }) {
  const { page, ...readOnce } = read;
  if (isAppKeyUMO(appKey)) {
    const apps: object[] = bodyOf(await getFeaturedApps({ appKey, ...readOnce }));
    const items = apps.map(app => convertToListItem(app, 'featured-app'));
    return { items, total: items.length };
  }
  if (read.getFromCache) throw new Error('Not stored');
  const { total, memberships } = await AccountsService.getContainerAppMemberships(
    appKey,
    page,
    DEFAULT_PAGE_SIZE,
  );
  const items = memberships.map(member => convertToListItem(member, 'container-app-membership'));
  return toResultPage(items, total, page);
}
