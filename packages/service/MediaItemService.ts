/*
 * Builds media item addresses from a query and reads them through `readAsGuest`, either as a list
 * or as a single item.
 */
import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import { type AddressQuery, buildUrl } from './buildUrl';
import { readAsGuest, type ReadOptions } from './readAsGuest';

type Query = Pick<AddressQuery, 'filters' | 'includes' | 'pages' | 'sorts'> & { id?: string };

export const prepareMediaUrl = (query: Query) =>
  buildUrl({ host: getEnvironment().mediaService, resource: 'media-item', ...query });

/** Sermons, talks and streams. */
export const MediaItemService = {
  // Whatever is not named here ends up in the address, so a new read option must be named too.
  getAll({ appKey, getFromCache, headers, signal, ...query }: ReadOptions & Query) {
    debug('umo:service:MediaItemService:Core:GetAll')('GetAll');
    const url = prepareMediaUrl(query);
    return readAsGuest({ url, appKey, getFromCache, headers, signal });
  },

  // Takes no `getFromCache` or `headers`, so `readAsGuest` uses its own defaults for them.
  getOne({ appKey, signal, ...query }: Pick<ReadOptions, 'appKey' | 'signal'> & Query) {
    debug('umo:service:MediaItemService:Core:GetOne')('GetOne');
    return readAsGuest({ url: prepareMediaUrl(query), appKey, signal });
  },
};
