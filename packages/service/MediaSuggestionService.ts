/*
 * Reads media suggestions by building an address from the query and handing it, with the read
 * options, to `readAsGuest` and the cache that searches use.
 */
import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import { type AddressQuery, buildUrl } from './buildUrl';
import { searchAppCache } from './CacheService';
import { readAsGuest, type ReadOptions } from './readAsGuest';

type Query = Pick<AddressQuery, 'filters' | 'includes' | 'pages' | 'sorts'> & { id?: string };

export const prepareMediaSuggestionsUrl = (query: Query) =>
  buildUrl({
    host: getEnvironment().mediaPersonalizationService,
    resource: 'media-suggestions',
    ...query,
  });

/** Media that a user may like. Requests have the guest token: a filter names the user. */
export const MediaSuggestionService = {
  getAll({ appKey, getFromCache, headers, signal, ...query }: ReadOptions & Query) {
    debug('umo:service:MediaPersonalizationService:MediaSuggestionService:Core:GetAll')('GetAll');
    // No token is passed on, so a caller can't make this request as a user.
    const options = { appKey, getFromCache, headers, signal, cache: searchAppCache };
    // `skipTimestamp` leaves the address as it was built, so equal queries ask for equal
    // addresses.
    return readAsGuest({ ...options, url: prepareMediaSuggestionsUrl(query), skipTimestamp: true });
  },
};
