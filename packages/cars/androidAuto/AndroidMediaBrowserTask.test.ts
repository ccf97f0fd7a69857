/*
 * Runs the background task as the shell does, command by command, against a fake network, and
 * checks the lists that reach the mocked bridge. Commands aren't awaited, since an offline fetch
 * goes on retrying for minutes; fake timers move that time on instead. The task's cache and
 * `mockShown` live as long as the module, so lists from one test are still there in the next.
 */
import { network } from '#test/fakeNetwork';

import { dispatchAction } from '~/kit/NativeHelpers';

import type { AndroidMediaItem } from './AndroidAutoBridge';
import { AndroidMediaBrowserTask } from './AndroidMediaBrowserTask';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));
jest.mock('~/kit/NativeHelpers', () => ({
  dispatchAction: jest.fn(),
  // `readAll` turns 0 into -1, so no item has a known progress here.
  getMediaPlayDurationForKey: async () => 0,
  getMediaPlayPositionForKey: async () => 0,
}));

/** What the car shows, by the id of the node. */
const mockShown: Record<string, AndroidMediaItem[]> = {};
// Jest lifts this call above the imports, and lets the factory use only outer variables whose
// names begin with "mock".
jest.mock('./AndroidAutoBridge', () => ({
  AndroidAutoBridge: {
    AndroidAutoContentStyle: { List: 1 },
    setErrorMessage: async () => {},
    setBrowseTreeChildren: async (id: string, items: AndroidMediaItem[]) => {
      mockShown[id] = items;
    },
  },
}));

const run = (command: object) =>
  void AndroidMediaBrowserTask({ appKey: 'CHURCH', rootAppKey: 'CHURCH', ...command });
const open = (parentMediaId: string) => run({ taskType: 'fetch_children', parentMediaId });
const wait = (seconds = 0) => jest.advanceTimersByTimeAsync(seconds * 1000);
const titlesIn = (id: string) => mockShown[id].map(({ title }) => title);

const [root, recent] = ['__ROOT_ANDROID_AUTO__', '__RECENTLY_ADDED__'];
/**
 * The URL makes an item playable, and it's also the `mediaId`. All items here share it.
 */
const sermons = (...titles: string[]) => ({
  'media-items': titles.map(title => ({ id: title, title, external_audio_url: 'https://a.test' })),
});
const answer = (_embedded: object) =>
  (network.answer = () => ({ body: { id: 'CHURCH', _embedded } }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('without a connection, the car keeps its list and can play from it', async () => {
  answer(sermons('Green pastures'));
  open(recent);
  await wait();
  network.answer = network.offline;
  open(recent);
  await wait();
  run({ taskType: 'reload' });
  await wait();
  expect(titlesIn(recent)).toEqual(['Green pastures']);

  run({ taskType: 'on_play_from_media_id', mediaId: mockShown[recent][0].mediaId });
  await wait();
  expect(dispatchAction).toHaveBeenCalledWith(expect.objectContaining({ handler: 'audio' }));
});

test('the lists of a car that starts in a garage fill when the connection is back', async () => {
  network.answer = network.offline;
  open(root);
  // Covers the first attempt and the retries, 10 seconds apart.
  await wait(60);
  expect(titlesIn(root)).toEqual(['Recently added']);

  answer({ 'app-features': [{ name: 'search:media', enabled: true }] });
  await wait(10);
  expect(titlesIn(root)).toEqual(['Recently added', 'Browse']);
});

test('a list that loads slowly holds up no other when all reload', async () => {
  open(recent);
  await wait();
  open(root);
  await wait();
  mockShown[root] = [];
  // The list of media never arrives, so the reload as a whole never ends, yet the root must be
  // filled.
  network.answer = ({ url }) =>
    url.includes('media-items') ? new Promise(() => {}) : { body: { id: 'CHURCH' } };
  run({ taskType: 'reload' });
  await wait();
  expect(titlesIn(root)).toEqual(['Recently added']);
});
