/*
 * Sends one request, turns the answer into a cache entry and saves it in the background when it is
 * new. The caller passes in the copy it already has, and an equal answer comes back with the
 * status 304 instead of being stored again. A sign-out during the request prevents the save, but
 * the caller still gets the answer.
 */
import debug from 'debug';
import isEqual from 'react-fast-compare';

import { AnalyticsService } from './AnalyticsService';
import {
  type CachedResponse,
  cacheOwner,
  digestOf,
  downloaderCache,
  type ResponseCache,
  saveToCache,
} from './CacheService';
import { headerOf } from './headers';
import { request } from './request';
import { GetRequestHeaders, type HeaderOptions } from './requestHeaders';

export { GATEWAY_TIMEOUT } from '~/kit/constants';
export { SharedHeaderOverrides } from './requestHeaders';

const log = debug('umo:kit:Downloader');

export const NOT_MODIFIED = 304;

export interface DownloadOptions extends HeaderOptions {
  method?: string;
  /** Records that the user has viewed the page. Needs `appKey`. */
  impression?: boolean;
  authProviderId?: string;
  orgKey?: string;
}

export interface Download {
  url: string;
  options?: DownloadOptions;
  /** A response that the caller already has. If it is unchanged, the status is `NOT_MODIFIED`. */
  cachedResponse?: CachedResponse | null;
  cache?: ResponseCache;
  skipCaching?: boolean;
  skipTimestamp?: boolean;
  signal?: AbortSignal;
  /** The answer to the same request, if the page has sent it already. */
  sent?: Promise<Response>;
}

const withTimestamp = (url: string) =>
  `${url}${url.includes('?') ? '&' : '?'}timestamp=${Date.now()}`;

/** Requests a URL and caches the response. Rejects with an `HttpError`. */
export async function downloadUrl<Body = any>({
  url,
  options = {},
  cachedResponse,
  cache = downloaderCache,
  skipCaching,
  skipTimestamp,
  signal,
  sent,
}: Download): Promise<CachedResponse<Body>> {
  // Must be read before the first `await`, or a sign-out while the headers are prepared would go
  // unnoticed.
  const owner = cacheOwner();
  const headers = await GetRequestHeaders({ url, options, cachedResponse });
  // The timestamp goes only into the request. The cache key stays `url`, so later reads find the
  // entry.
  const address = skipTimestamp ? url : withTimestamp(url);
  log(`downloadUrl ${address}`);
  const response = await request({
    url: address,
    method: options.method ?? 'GET',
    headers,
    signal,
    sent,
  });

  const entry: CachedResponse<Body> = {
    headers: response.headers,
    body: response.data,
    status: response.status,
    authorization: digestOf(headerOf(headers, 'Authorization')),
  };
  // Covers services without ETags, which send the full body again. The hashes must match too: the
  // same body for another token is stored with that token's hash.
  const isUnchanged =
    cachedResponse &&
    isEqual(entry.body, cachedResponse.body) &&
    entry.authorization === cachedResponse.authorization;
  // Only the status changes, so the entry still has the full body. With `skipCaching` the received
  // status stays.
  if (isUnchanged && !skipCaching) entry.status = NOT_MODIFIED;

  if (skipCaching) log('downloadUrl - skipped caching');
  else if (entry.status === NOT_MODIFIED)
    log(`Result is not cached: 304 Not Modified. URL: ${url}`);
  else if (owner === cacheOwner()) void saveToCache(url, JSON.stringify(entry), cache);

  const { appKey, impression } = options;
  // Also sent after a 304, but not if the request has failed. Nobody waits for it.
  if (impression && appKey) void AnalyticsService.sendImpression({ url, appKey });
  return entry;
}

export default { downloadUrl };
