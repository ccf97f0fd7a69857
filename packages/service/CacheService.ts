import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import debug from 'debug';

import { getLastClearing } from '~/kit/storage/plainStore';
import { registerCache } from '~/kit/storage/writeWithRoom';

import { type HeaderRecord, headerOf } from './headers';
import { createLruStore } from './lruStore';

/** An answer as it is stored, under its address without the timestamp. */
export interface CachedResponse<Body = any> {
  headers: HeaderRecord;
  body: Body;
  status: number;
  /** Digest of the Authorization that was sent. */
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
for (const { dropOldest } of responseCaches) registerCache(dropOldest);

/** Storage never sees an Authorization itself. */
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

/** What was stored for the address, if this authorization may have it. Never rejects. */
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

/** Keeps a text under an address. Never rejects. */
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

/**
 * Changes when a user leaves and the caches are cleared. A response to an earlier request must not be
 * stored then: it may be meant for that user alone.
 */
export const cacheOwner = getLastClearing;

export default { getCachedResponse, saveToCache, removeCachedResponse: removeFromCache };
