/*
 * Runs downloads against a fake network and checks what the caches then hold, who may read it, and
 * what remains after a sign-out. `downloadUrl` saves in the background, so tests wait with
 * `untilCached` before they look at the result. Eviction is tested without the network, by filling
 * the caches through `saveToCache`. The tests share one storage, which is emptied before each of
 * them.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { network } from '#test/fakeNetwork';

import { getStoredItem, setStoredItem } from '~/kit/storage';
import { clearPersonalItems } from '~/kit/storage/clearPersonalItems';

import { downloaderCache, getCachedResponse, saveToCache, searchAppCache } from './CacheService';
import { downloadUrl } from './Downloader';

const url = 'http://localhost:4000/feeds/list';
const as = (token: string) => ({ extraHeaders: { Authorization: `Bearer ${token}` } });

/** Waits until a response is cached, which happens in the background. */
const untilCached = () => new Promise(resolve => setTimeout(resolve, 10));

beforeEach(async () => {
  await clearPersonalItems();
  // Removes any key that is still left, because the sign-out test expects an empty list of keys.
  await AsyncStorage.clear();
});

test.each([
  [undefined, true],
  ['public', true],
  ['public, max-age=60', false],
  ['private', false],
])(
  'a response with Cache-Control %j is returned to other users: %s',
  async (cacheControl, isForEveryone) => {
    // Without a Cache-Control header a response counts as public. The value must be exactly
    // `public`, so `public, max-age=60` needs the same token, just like `private`.
    network.answer = () => ({
      headers: {
        ...(cacheControl && { 'cache-control': cacheControl }),
        'Set-Cookie': 'session=secret',
      },
      body: { name: 'Ann' },
    });
    await downloadUrl({ url, options: as('ann') });
    await untilCached();
    expect(await getCachedResponse({ url, authorization: 'Bearer ann' })).toBeDefined();
    // An empty and an absent token both have no hash, so neither equals the stored hash.
    for (const authorization of ['Bearer ben', '', undefined])
      expect(Boolean(await getCachedResponse({ url, authorization }))).toBe(isForEveryone);

    const everything = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
    // Shows that the entry was stored. Without this, the next check would also pass on empty
    // storage.
    expect(JSON.stringify(everything)).toContain('name');
    expect(JSON.stringify(everything)).not.toMatch(/Bearer|secret/);
  },
);

test('caches a response only if it has changed', async () => {
  network.answer = ({ headers }) =>
    headers['If-None-Match'] === '"1"' ? { status: 304 } : { headers: { etag: '"1"' }, body: [1] };
  await downloadUrl({ url });
  await untilCached();
  const copy = (await getCachedResponse({ url }))!;
  // Here the network itself answers 304, because the ETag of the copy is sent as If-None-Match.
  expect(await downloadUrl({ url, cachedResponse: copy })).toMatchObject({ status: 304, body: '' });

  network.answer = () => ({ body: [1] }); // a service without ETags
  expect(await downloadUrl({ url, cachedResponse: copy })).toMatchObject({ status: 304 });
  await untilCached();
  // The second response had no ETag, so equality with the copy shows that it did not replace the
  // entry.
  expect(await getCachedResponse({ url })).toEqual(copy);
  // The body is the same, but the copy was requested without a token. The hashes differ, so the
  // response counts as new.
  const withToken = await downloadUrl({ url, cachedResponse: copy, options: as('ann') });
  expect(withToken.status).toBe(200);

  network.answer = () => ({ body: [2] });
  expect(await downloadUrl({ url, cachedResponse: copy })).toMatchObject({ status: 200 });
  await untilCached();
  expect(await getCachedResponse({ url })).toMatchObject({ status: 200, body: [2] });
});

test('a sign-out clears the caches, and responses to running requests are not cached', async () => {
  await saveToCache('a', '{}');
  await saveToCache('b', '{}', searchAppCache);
  let respond = (_: object) => {};
  network.answer = () => new Promise(resolve => (respond = resolve));
  const download = downloadUrl({ url, options: as('ann') });
  // Lets the request reach the network, which replaces `respond`. An earlier answer would go to
  // the empty function, and the download would never finish.
  await untilCached();

  await clearPersonalItems();
  respond({ body: { name: 'Ann' } });
  expect(await download).toMatchObject({ body: { name: 'Ann' } });
  await untilCached();
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
});

test('caches 50 responses, and then replaces the least recently used one', async () => {
  for (let page = 1; page <= 50; page++) await saveToCache(`page ${page}`, 'text');
  // Reading counts as use, so page 2 is now the least recently used and makes way for page 51.
  await downloaderCache.get('page 1');
  await saveToCache('page 51', 'text');
  expect(await downloaderCache.get('page 1')).toBe('text');
  expect(await downloaderCache.get('page 2')).toBeUndefined();
  expect(await downloaderCache.get('page 3')).toBe('text');
});

test('removes the oldest responses when there is no space for a setting', async () => {
  for (const page of ['old', 'new']) await saveToCache(page, 'text');
  const full = new Error('QuotaExceededError: the quota has been exceeded');
  // Just one write fails, so a second attempt succeeds once the oldest response is gone.
  jest.spyOn(AsyncStorage, 'setItem').mockRejectedValueOnce(full);
  await setStoredItem('environment', 'dev');

  expect(await getStoredItem('environment')).toBe('dev');
  expect(await downloaderCache.get('old')).toBeUndefined();
  expect(await downloaderCache.get('new')).toBe('text');
});

test('returns nothing of the previous user while a sign-out clears the cache', async () => {
  // Without Cache-Control the entry is public, so the missing token can't be the reason that both
  // reads return nothing.
  await saveToCache(url, JSON.stringify({ headers: {}, body: { name: 'Ann' }, status: 200 }));
  const before = getCachedResponse({ url });
  void clearPersonalItems();
  const after = getCachedResponse({ url });
  expect(await Promise.all([before, after])).toEqual([undefined, undefined]);
});
