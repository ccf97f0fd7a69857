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
    signal,
    token,
    ...query
  }: Omit<ReadOptions, 'headers'> & Query & { token?: string }) {
    debug('umo:service:MediaSeriesService:Core:GetAll')('GetAll');
    return readAsGuest({ url: prepareMediaSeriesUrl(query), appKey, getFromCache, signal, token });
  },
};
