/*
 * Checks how plays from the service become tiles: the text for the remaining time, the progress in
 * percent, and which records are dropped. `list` and `play` build responses in the service's
 * shape, `network.answer` serves them, and `fetchPlays` runs the real loader on them.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { network } from '#test/fakeNetwork';

import { fetchMediaPlays, prepareDurationLeft } from './fetchMediaPlays';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

// Nothing that one test stores may reach the next.
beforeEach(() => AsyncStorage.clear());

// Seconds show only when there are no hours or minutes: 7,230,000 ms is 2 hours and 30 seconds,
// and gives "2 hr left". 1999 ms rounds down to one second, which shows as 0.
test.each([
  [3_725_000, '1 hr 2 min left'],
  [3_600_000, '1 hr left'],
  [7_230_000, '2 hr left'],
  [61_000, '1 min left'],
  [59_000, '59 sec left'],
  [2000, '2 sec left'],
  [1999, '0 sec left'],
  [0, '0 sec left'],
])('shows %d ms as "%s"', (left, text) => expect(prepareDurationLeft(left)).toBe(text));

const list = (...plays: object[]) => ({
  body: { count: plays.length, _embedded: { 'media-plays': plays } },
});
/**
 * Without `item`, `_embedded` is undefined, as in a play whose media item is gone.
 */
const play = (numbers: object, item?: object) => ({
  ...numbers,
  _embedded: item && { 'media-item': { id: 'sermon', short_code: 'faith', ...item } },
});
const fetchPlays = (context: 'cache' | 'network' = 'network') =>
  fetchMediaPlays({ context, user: { userID: 'ann' }, appKey: 'CHURCH' });

test('skips broken records, and keeps the progress between 0 and 100 %', async () => {
  const image = { average_color_hex: '#aaa', _links: { related: { href: 'poster.jpg' } } };
  network.answer = () =>
    list(
      play({ progress_ms: 900_000, duration_ms: 2_700_000 }, { _embedded: { images: [image] } }),
      play({ progress_ms: 5 }),
      play({ progress_ms: 5000, duration_ms: 0 }, {}),
      play({ progress_ms: 9000, duration_ms: 6000 }, {}),
    );
  const items = await fetchPlays();
  expect(items).toHaveLength(3);
  expect(items![0]).toMatchObject({
    image: 'poster.jpg',
    averageHexColor: '#aaa',
    subtitle: '30 min left',
    action: { moduleCommand: { route: '/media/d/faith' } },
  });
  // 900,000 of 2,700,000 ms is 33 %. A duration of 0 caps the progress at 0, which avoids a
  // division by zero, and 9000 is capped at 6000, which gives 100 %.
  expect(items!.map(({ percentage }) => Math.round(percentage))).toEqual([33, 0, 100]);
  expect(items!.slice(1).map(({ subtitle }) => subtitle)).toEqual(['0 sec left', '0 sec left']);
  expect(network.sent[0].url).toBe(
    `http://localhost:4000/media-personalization/v1/media-plays?filter[end-user.id]=ann&filter[app_key]=CHURCH&page[number]=0&page[size]=10&include=media-item&sort=-updated_at`,
  );
});

test('returns an empty list without plays, but undefined after a failure', async () => {
  network.answer = () => list();
  expect(await fetchPlays()).toEqual([]);
  network.answer = () => ({ status: 500 });
  expect(await fetchPlays()).toBeUndefined();
  // Without a user, the function returns before it sends a request.
  expect(await fetchMediaPlays({ context: 'network', appKey: 'CHURCH' })).toBeUndefined();
});
