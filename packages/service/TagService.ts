/*
 * Builds the address for an app's tags from the query and reads it through `readAsGuest`, with no
 * token of a user.
 */
import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import { type AddressQuery, buildUrl } from './buildUrl';
import { readAsGuest, type ReadOptions } from './readAsGuest';

type Query = Pick<AddressQuery, 'filters' | 'includes' | 'pages' | 'queries'> & { id?: string };

export const prepareTagUrl = (query: Query) =>
  buildUrl({ host: getEnvironment().tagHost, resource: 'tag', ...query });

/** The speakers and topics with which an app's media are tagged. */
export const TagService = {
  getAll({ appKey, getFromCache, headers, signal, ...query }: ReadOptions & Query) {
    debug('umo:service:TagService:Core:GetAll')('GetAll');
    const url = prepareTagUrl(query);
    // Without a timestamp, the address depends only on the host and the query, so equal queries
    // have equal addresses.
    return readAsGuest({ url, appKey, getFromCache, headers, signal, skipTimestamp: true });
  },
};
