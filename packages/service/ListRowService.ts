/*
 * Builds the address of list rows from a query and reads it through `readAsGuest`.
 */
import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import { type AddressQuery, buildUrl } from './buildUrl';
import { readAsGuest, type ReadOptions } from './readAsGuest';

type Query = Pick<AddressQuery, 'filters' | 'includes' | 'pages' | 'sorts'> & { id?: string };

export const prepareListRowUrl = (query: Query) =>
  buildUrl({ host: getEnvironment().builderService, resource: 'list-row', ...query });

/** The rows of lists that churches build themselves. */
export const ListRowService = {
  // The named options are taken out first, so that only `id`, filters, includes, pages and sorts
  // are left for `buildUrl`.
  getAll({ appKey, getFromCache, headers, signal, ...query }: ReadOptions & Query) {
    debug('umo:service:ListRowService:Core:GetAll')('GetAll');
    const url = prepareListRowUrl(query);
    return readAsGuest({ url, appKey, getFromCache, headers, signal, skipTimestamp: true });
  },
};
