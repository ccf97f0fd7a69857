/*
 * Turns a query for media series into an address and reads it through `readAsGuest`, keeping the
 * options of the request apart from what goes into the address.
 */
import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import { type AddressQuery, buildUrl } from './buildUrl';
import { readAsGuest, type ReadOptions } from './readAsGuest';

type Query = Pick<AddressQuery, 'filters' | 'includes' | 'pages' | 'sorts'> & { id?: string };

export const prepareMediaSeriesUrl = (query: Query) =>
  buildUrl({ host: getEnvironment().mediaService, resource: 'media-series', ...query });

/** Series of sermons and talks. */
export const MediaSeriesService = {
  /** Sends the guest token if there is no `token`. */
  getAll({
    appKey,
    getFromCache,
    headers,
    signal,
    token,
    ...query
  }: ReadOptions & Query & { token?: string }) {
    debug('umo:service:MediaSeriesService:Core:GetAll')('GetAll');
    // Whatever isn't taken out by name above is still in `query` and goes to `buildUrl`, so a new
    // read option must be added there too.
    const url = prepareMediaSeriesUrl(query);
    return readAsGuest({
      url,
      appKey,
      getFromCache,
      headers,
      signal,
      token,
      dependsOnRoles: true,
    });
  },
};
