/*
 * Checks the address and the token of the requests that the read operations send. Each row of the
 * table runs one operation, and then the request recorded by the fake network is compared with the
 * expected address and user. The guest token is replaced by a fixed text, so a request without a
 * user's token is recognizable by its header. Two more tests cover a URL on a foreign host and a
 * read that sends nothing.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { network } from '#test/fakeNetwork';

import { FeedsService } from './FeedsService';
import { MediaItemService } from './MediaItemService';
import { MediaSeriesService } from './MediaSeriesService';
import { TagService } from './TagService';

// Jest moves this call above the imports, so the services already load the replacement. It has no
// `replaceGuestToken`, so these tests can't cover a guest token that is refused.
jest.mock('./guestToken', () => ({ getGuestToken: async () => 'guest' }));

const appKey = 'CHURCH';
const filters = [['app_key', appKey]] as const;
const listId = '7';
const itemId = '7';

// The user is the expected token itself, or "nobody" if the request must have no Authorization
// header. An empty token counts as none: `getList` with `token: ''` is sent as the guest.
test.each<[address: string, user: string, read: () => Promise<unknown>]>([
  [
    '/media/v1/media-items?filter[app_key]=CHURCH&include=images,audio&sort=-date&timestamp',
    'guest',
    () => MediaItemService.getAll({ filters, includes: ['images', 'audio'], sorts: ['-date'] }),
  ],
  [
    '/media/v1/media-items/9f3c?include=broadcast&timestamp',
    'guest',
    () => MediaItemService.getOne({ id: '9f3c', includes: ['broadcast'] }),
  ],
  [
    '/media/v1/media-series?filter[app_key]=CHURCH&page[size]=1&timestamp',
    'guest',
    () => MediaSeriesService.getAll({ filters, pages: [['size', 1]] }),
  ],
  [
    '/tags/v1/tags?type=speaker&filter[app_key]=CHURCH',
    'guest',
    () => TagService.getAll({ filters, queries: [['type', 'speaker']] }),
  ],
  ['/feeds/api/v1/list/7?timestamp', 'guest', () => FeedsService.getList({ listId, token: '' })],
  ['/feeds/api/v1/list/7?timestamp', 'ann', () => FeedsService.getList({ listId, token: 'ann' })],
  [
    '/feeds/api/v1/media-detail/7?timestamp',
    'guest',
    () => FeedsService.getMediaDetail({ itemId }),
  ],
  [
    '/feeds/api/v1/media-detail/7/related?timestamp',
    'guest',
    () => FeedsService.getMediaDetailRelated({ itemId }),
  ],
  [
    '/feeds/api/v1/media-playlist/7?timestamp',
    'guest',
    () => FeedsService.getMediaPlaylist({ itemId }),
  ],
  [
    '/feeds/api/v1/media-series/7?timestamp',
    'guest',
    () => FeedsService.getMediaSeries({ seriesId: '7' }),
  ],
  [
    '/feeds/api/v1/tv/CHURCH?timestamp',
    'guest',
    () => FeedsService.getTV({ appKey, getFromCache: true }),
  ],
  [
    '/feeds/api/v1/favorites?filter[type]=app&timestamp',
    'ann',
    () => FeedsService.getFavorites({ token: 'ann', filters: [['type', 'app']] }),
  ],
  [
    '/feeds/api/v1/featured-apps/CHURCH?timestamp',
    'nobody',
    () => FeedsService.getFeaturedApps({ appKey }),
  ],
  [
    '/feeds/v3/setup/CHURCH?analytics=0&timestamp',
    'guest',
    () => FeedsService.getSetup({ appKey }),
  ],
  [
    '/feeds/v3/setup/CHURCH?timestamp',
    'guest',
    () => FeedsService.getSetup({ appKey, analytics: true }),
  ],
  [
    '/feeds/api/v1/profile/CHURCH/user-info?timestamp',
    'ann',
    () => FeedsService.getUserProfile({ appKey, token: 'ann', getFromCache: false }),
  ],
])('requests %s with the token of %s', async (address, user, read) => {
  await read();
  // Looks only at the first request, so a second one would go unnoticed here.
  const [{ url, headers }] = network.sent;
  // The time differs in each run, so "timestamp=1234" is cut to "timestamp". An address without
  // it, as for the tags, also proves that none was added.
  expect(url.replace(/timestamp=\d+/, 'timestamp')).toBe(`http://localhost:4000${address}`);
  expect(headers.Authorization).toBe(user === 'nobody' ? undefined : `Bearer ${user}`);
});

test('getCustomProfileHeader() sends the token without checking the host', async () => {
  const url = 'https://giving.church.test/me';
  await FeedsService.getCustomProfileHeader({ url, token: 'ann' });
  // The array must have exactly one request, while the request itself may have more fields and
  // headers.
  expect(network.sent).toMatchObject([{ url, headers: { Authorization: 'Bearer ann' } }]);
});

test('getUserProfile() sends no request by default', async () => {
  // A stored profile would otherwise be a possible answer.
  await AsyncStorage.clear();
  expect(await FeedsService.getUserProfile({ appKey, token: 'ann' })).toEqual({ ok: true });
  expect(network.sent).toEqual([]);
});
