/*
 * Checks the requests for media plays against a fake network: the address and headers when
 * loading, the method and body when saving, and what callers get back. Loading rejects after a
 * failure, while saving returns null. The assertions on `network.sent` rely on it being empty when
 * a test starts.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { network } from '#test/fakeNetwork';

import { FeatureFlag } from '~/kit/featureFlags/FeatureFlag';

import {
  FetchMediaPlayByUserAndMediaItem,
  FetchUserProfile,
  PatchMediaPlayResource,
} from './mediaPlays';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

const service = 'http://localhost:4000/media-personalization/v1/media-plays';
const appKey = 'CHURCH';

beforeEach(() => AsyncStorage.clear());

const list = (...plays: object[]) => ({
  body: { count: plays.length, _embedded: { 'media-plays': plays } },
});

describe('loading the play of a media item', () => {
  // The ids reappear as filters in the expected address.
  const query = { appKey, userId: 'ann', mediaItemId: 'sermon' };

  test.each([
    ['the first one of the list', list({ id: 'a' }, { id: 'b' }), { id: 'a' }],
    ['null for an empty list', list(), null],
    ['null without a list', { body: { count: 0 } }, null],
  ])('returns %s', async (_, answer, play) => {
    network.answer = () => answer;
    expect(await FetchMediaPlayByUserAndMediaItem(query)).toEqual(play);
    expect(network.sent).toMatchObject([
      {
        url: `${service}?filter[app_key]=CHURCH&filter[end-user.id]=ann&filter[media-item.id]=sermon`,
        headers: { Authorization: 'Bearer guest' },
      },
    ]);
  });

  // Null already means that the user has no play for this item, so a failure must reject to stay
  // distinguishable. The sign-in page arrives as a response with a string body, not as an error.
  test.each([
    ['the service fails', () => ({ status: 503 })],
    ['the network is down', network.offline],
    ['a Wi-Fi sign-in page answers', () => ({ body: '<html>Welcome</html>' })],
  ])('rejects when %s', async (_, answer) => {
    network.answer = answer;
    await expect(FetchMediaPlayByUserAndMediaItem(query)).rejects.toThrow(
      'failed to get media play',
    );
  });
});

// A position past the duration is capped, so 1234.9 of 1000 becomes 1000, and fractions are cut
// off, so 5000.7 becomes 5000. Without a duration, the body has no `duration_ms`. A play count of
// 0 is still sent, although it is falsy.
test.each([
  [
    { position: 1234.9, duration: 1000 },
    { progress_ms: 1000, duration_ms: 1000 },
  ],
  [{ position: 5000.7 }, { progress_ms: 5000 }],
  [
    { position: 1, duration: 9, playCount: 0 },
    { progress_ms: 1, duration_ms: 9, play_count: 0 },
  ],
])('saves %j as %j', async (progress, numbers) => {
  network.answer = () => ({ body: { id: 'a', progress_ms: 7 } });
  const ids = { mediaItemId: 'sermon', mediaPlayId: 'a', userProfileId: 'ann' };
  expect(await PatchMediaPlayResource({ appKey, ...ids, ...progress })).toMatchObject({ id: 'a' });
  const [{ url, method, body }] = network.sent;
  expect([method, url]).toEqual(['PATCH', `${service}/a`]);
  // An exact comparison, so a field that wasn't passed must not appear in the body.
  expect(JSON.parse(body!)).toEqual({
    ...numbers,
    app_key: appKey,
    _embedded: { 'end-user': { id: 'ann' }, 'media-item': { id: 'sermon' } },
  });
});

test('returns null if the service refuses the progress, or a flag turns tracking off', async () => {
  network.answer = () => ({ status: 404 });
  expect(await PatchMediaPlayResource({ appKey, mediaPlayId: 'a' })).toBeNull();
  FeatureFlag.isMediaSuppressProgressTrackingActive = true;
  expect(await PatchMediaPlayResource({ appKey, mediaPlayId: 'a' })).toBeNull();
  // The flag lives on a shared object and would otherwise stay on for the tests that follow.
  FeatureFlag.isMediaSuppressProgressTrackingActive = false;
  // The one request is the refused one. With the flag on, nothing is sent.
  expect(network.sent).toHaveLength(1);
});

test('reads the signed-in user without a request', async () => {
  // Nobody is signed in here, which gives undefined.
  expect(await FetchUserProfile()).toBeUndefined();
  expect(network.sent).toEqual([]);
});
