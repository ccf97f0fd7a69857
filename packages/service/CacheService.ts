import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import debug from 'debug';

import { registerCache } from '~/kit/storage/writeWithRoom';

import { type HeaderRecord, headerOf } from './headers';
import { createLruStore } from './lruStore';
import { waitForPrefetch } from './prefetch';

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
    const owner = cacheOwner();
    await owner;
    await waitForPrefetch(url);
    text = await cache.get(url);
    if (owner !== cacheOwner()) text = undefined; // it was somebody else's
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

let lastEmptying: Promise<unknown> | undefined;

/** Whose answers the caches hold now: changes with each emptying, and resolves when that is done. */
export const cacheOwner = () => lastEmptying;

/**
 * Call this when a user signs out or another one signs in: a stored answer may be theirs alone.
 * Answers still under way to the one who leaves are not stored either.
 */
export async function emptyResponseCaches() {
  lastEmptying = Promise.allSettled(responseCaches.map(cache => cache.clear()));
  await lastEmptying;
}

export default { getCachedResponse, saveToCache, removeCachedResponse: removeFromCache };
