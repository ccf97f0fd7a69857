import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import debug from 'debug';

import { getLastClearing } from '~/kit/storage/plainStore';
import { registerCache } from '~/kit/storage/writeWithRoom';

import { type HeaderRecord, headerOf } from './headers';
import { createLruStore } from './lruStore';
import { waitForPrefetch } from './prefetch';

/** A response in the cache. Its key is the URL without the "timestamp" parameter. */
export interface CachedResponse<Body = any> {
  headers: HeaderRecord;
  body: Body;
  status: number;
  /** The hash of the Authorization header that was sent. */
  authorization?: string;
}

export interface ResponseCache {
  get(url: string): Promise<string | undefined>;
  set(url: string, text: string): Promise<void>;
  remove(url: string): Promise<void>;
}

export const downloaderCache = createLruStore('downloader');
export const searchAppCache = createLruStore('searchApp');

const responseCaches = [downloaderCache, searchAppCache];
for (const cache of responseCaches) registerCache(cache);

/** The cache stores only this hash, never the token itself. */
export const digestOf = (authorization?: string | null) =>
  authorization ? bytesToHex(sha256(utf8ToBytes(authorization))) : undefined;

const isPublic = (headers: HeaderRecord) =>
  (headerOf(headers, 'Cache-Control') ?? 'public') === 'public';

function compare(cached: string | undefined, requested: string | undefined) {
  if (cached === requested)
    return { isAllowed: true, reason: cached ? 'Authorization matches' : 'Authorization not used' };
  const reason = requested ? 'Authorization mismatch' : 'Request missing Authorization';
  return { isAllowed: false, reason };
}

/** Returns the cached response, if it may be shown to the user with this token. Never rejects. */
export async function getCachedResponse<Body = any>({
  url,
  authorization,
  cache = downloaderCache,
}: {
  url: string;
  authorization?: string | null;
  cache?: ResponseCache;
}): Promise<CachedResponse<Body> | undefined> {
  const log = debug('umo:kit:services:CacheService:getCachedResponse');
  let text: string | undefined;
  try {
    await waitForPrefetch(url);
    text = await cache.get(url);
  } catch {
    log(`Error getting data = ${url} from the cache`);
    return undefined;
  }
  log(`Data for ${url} ${text ? 'retrieved from' : 'not found in'} cache`);
  if (!text) return undefined;

  let entry: CachedResponse<Body>;
  try {
    entry = JSON.parse(text);
  } catch (error) {
    log(`Failed to parse cached response: ${error}`);
    return undefined;
  }
  const isForEveryone = isPublic(entry.headers);
  log(`Cache-Control is public: ${isForEveryone}`);
  if (!isForEveryone) {
    log(`Cached authorization: ${Boolean(entry.authorization)}`);
    log(`Request authorization: ${Boolean(authorization)}`);
    const { isAllowed, reason } = compare(entry.authorization, digestOf(authorization));
    log(`Cached response allowed: ${isAllowed}, reason: ${reason}`);
    if (!isAllowed) return undefined;
  }
  log(`Cached result: ${entry.status}, ${text.length} characters`);
  return entry;
}

/** Stores a text in the cache. Never rejects. */
export async function saveToCache(
  url: string,
  text: string,
  cache: ResponseCache = downloaderCache,
) {
  const log = debug('umo:kit:services:CacheService:saveToCache');
  try {
    await cache.set(url, text);
    log(`Data for ${url} saved to cache`);
  } catch (error) {
    log(error);
  }
}

/** Never rejects. */
export async function removeFromCache(url: string, cache: ResponseCache = downloaderCache) {
  const log = debug('umo:kit:services:CacheService:removeFromCache');
  await cache.remove(url).catch(error => log(`Remove from cache error: ${error}`));
  log(`Data for ${url} removed from cache`);
}

/** Removes the responses whose URL contains a text, such as the key of an app. */
export async function removeMatchingFromCache(text: string) {
  const urls = await downloaderCache.list();
  await Promise.all(urls.filter(url => url.includes(text)).map(url => removeFromCache(url)));
}

/**
 * Returns a new value after each sign-out, which clears the caches. Don't cache a response if this
 * has changed since its request: it may contain data of the previous user.
 */
export const cacheOwner = getLastClearing;

export default { getCachedResponse, saveToCache, removeCachedResponse: removeFromCache };
