/*
 * Runs the hook in a shell context against a fake network, and checks which token goes with a
 * playlist request, when old results are dropped, and how status polling begins, pauses and ends.
 * The tests set `network.answer` before they render through `start`, and change it or the
 * variables it reads to play the next scene. The polling tests fake the clock, move it with `pass`
 * and count the status requests. Storage is cleared before each test because playlists are read
 * from it first.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import type { ReactNode } from 'react';

import { act, renderHook, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { QUENTERRA_AUTH_PROVIDER_ID as platform } from '~/kit/authProviders';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { useMediaStatus } from './useMediaStatus';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

/**
 * Jest hoists `jest.mock` above these declarations and lets its factories refer to outer variables
 * only if their names begin with `mock`.
 */
const mockProviders = [
  { authproviderid: 'grace', content_domain: ['grace.example'] },
  { authproviderid: 'harbor', content_domain: ['harbor.example'] },
];
jest.mock('~/auth/AuthContext', () => ({
  useAuthProvidersFromContext: () => ({ targetProviders: mockProviders }),
}));

/**
 * Read at each render of the hook. Changing it renders nothing by itself, so a test has to
 * rerender afterwards.
 */
let mockIsInForeground = true;
jest.mock('~/kit/hooks/useIsInForeground', () => ({
  useIsInForeground: () => mockIsInForeground,
}));

/**
 * `exp` counts seconds, hence the division. The token lasts an hour, longer than the 22 minutes or
 * so that the longest test moves the clock.
 */
const claims = { exp: Date.now() / 1000 + 3600, apps: { CHURCH: {} } };
const user = `head.${btoa(JSON.stringify(claims))}.signature`;

const shellData = {
  ...defaultShellData,
  app: { ...defaultShellData.app, appKey: 'CHURCH' },
  tokens: { guest: '', user, accessTokens: { grace: 'Bearer for grace', [platform]: user } },
};
const Shell = (props: { children: ReactNode }) => (
  <ShellContextProvider shellData={shellData}>{props.children}</ShellContextProvider>
);

const feeds = 'http://localhost:4000/feeds/api/v1/media-playlist';
const start = (initialProps: Parameters<typeof useMediaStatus>[0]) =>
  renderHook(useMediaStatus, { initialProps, wrapper: Shell });

const recording = (format: string) => ({ body: { playlist: [{ media: [{ format }] }] } });

beforeEach(() => AsyncStorage.clear());
afterEach(() => jest.useRealTimers());

// The last column is the expected header, undefined if none may be sent. The address matters as
// well as the provider: tv.grace.example lies under the `content_domain` of `grace` and gets its
// token, tv.harbor.example doesn't.
test.each([
  ['the platform gets the user’s token', platform, `${feeds}/1`, `Bearer ${user}`],
  ['a provider gets its own token', 'grace', 'https://tv.grace.example/1', 'Bearer for grace'],
  ['another provider gets no token', 'grace', 'https://tv.harbor.example/1', undefined],
  ['without a provider, no token is sent', undefined, `${feeds}/1`, undefined],
])('%s', async (_, authProviderId, playlistUrl, authorization) => {
  network.answer = () => recording('m3u8');
  const { result } = await start({ playlistUrl, authProviderId });
  await waitFor(() => expect(result.current.hasVideo).toBe(true));
  expect(result.current).toMatchObject({ hasAudio: false, broadcastStatus: 'none', error: '' });
  // A playlist without a broadcast has no status URL, so no second request follows.
  expect(network.sent).toHaveLength(1);
  expect(network.sent[0].headers.Authorization).toBe(authorization);
});

test('drops the old playlist as soon as the item changes', async () => {
  network.answer = () => recording('mp3');
  const { result, rerender } = await start({ playlistUrl: `${feeds}/1` });
  await waitFor(() => expect(result.current.hasAudio).toBe(true));
  // The second playlist can't load, so audio still reported after the rerender could only come
  // from the first.
  network.answer = network.offline;
  await rerender({ playlistUrl: `${feeds}/2` });
  expect(result.current).toMatchObject({ hasAudio: false, playlistData: undefined });
  await waitFor(() => expect(result.current.error).toBe('Could not get media'));
});

/**
 * Goes second by second, each in its own `act`, so that React can render and effects can set new
 * timers before the clock moves on.
 */
async function pass(seconds: number) {
  for (let second = 0; second < seconds; second++) {
    await act(() => jest.advanceTimersByTimeAsync(1000));
  }
}

const href = `${feeds}/status`;
const countRequests = () => network.sent.filter(({ url }) => url.startsWith(href)).length;
const streamIn = (seconds: number) => ({
  start_at: new Date(Date.now() + seconds * 1000),
  _links: { self: { href } },
});

test('polls a live stream until it has ended, even if the responses are slow', async () => {
  jest.useFakeTimers();
  const broadcast = streamIn(15);
  let status = { status: 200, body: { status: 'scheduled' } };
  let delay = 0;
  network.answer = async ({ url }) => {
    if (!url.startsWith(href)) return { body: { playlist: [{ broadcast }] } };
    await new Promise(resolve => setTimeout(resolve, delay));
    // Read after the wait: a slow response carries the status that is current when it arrives, not
    // when it was requested.
    return status;
  };

  const { result } = await start({ playlistUrl: `${feeds}/1`, enablePolling: true });
  await pass(3);
  expect(result.current).toMatchObject({ broadcastStatus: 'scheduled', broadcastStarted: false });
  await pass(16);
  // 19 seconds have passed. At ten seconds between polls, requests went out near 0 and 10, and the
  // third is due near 20.
  expect(countRequests()).toBe(2);
  expect(result.current).toMatchObject({ broadcastStarted: true, isOnAir: false });

  // Longer than the ten seconds between polls. The request sent near second 20 is answered near
  // 45, within the 30 seconds that end at 49, provided that no later poll cancels it.
  delay = 25_000;
  status = { status: 200, body: { status: 'live' } };
  await pass(30);
  expect(result.current.isOnAir).toBe(true);

  delay = 0;
  status = { status: 503, body: { status: '' } };
  await pass(30);
  // A failed poll reports an error but keeps the last known status, so a short outage doesn't take
  // the stream off the air.
  expect(result.current).toMatchObject({ isOnAir: true, error: 'Could not get event status' });

  status = { status: 200, body: { status: 'ended' } };
  await pass(10);
  expect(result.current).toMatchObject({ isPolling: false, isOnAir: false, error: '' });
  const total = countRequests();
  await pass(60);
  expect(countRequests()).toBe(total);
});

test('polls from ten minutes before the start, and pauses while in the background', async () => {
  jest.useFakeTimers();
  const broadcast = streamIn(20 * 60);
  let status = 'scheduled';
  network.answer = ({ url }) => ({
    body: url.startsWith(href) ? { status } : { playlist: [{ broadcast }] },
  });
  const props = { playlistUrl: `${feeds}/1`, enablePolling: true };
  const { result, rerender } = await start(props);
  await pass(9 * 60);
  // This is the first load, which doesn't depend on the lead time. After 9 minutes the start is
  // still 11 minutes away, too early for polling.
  expect(countRequests()).toBe(1);
  await pass(2 * 60);
  expect(countRequests()).toBeGreaterThan(3);

  mockIsInForeground = false; // the device sleeps when the stream starts
  await rerender({ ...props });
  const before = countRequests();
  await pass(60);
  expect(countRequests()).toBe(before);
  // Moves the clock without firing timers, as if the device had slept. 12 minutes have passed and
  // 10 more make 22, so the start at 20 is now in the past.
  jest.setSystemTime(Date.now() + 10 * 60_000);
  status = 'live';
  mockIsInForeground = true;
  await rerender({ ...props });
  // Shorter than the ten seconds between polls: the status has to load promptly on the return to
  // the foreground.
  await pass(2);
  expect(result.current.isOnAir).toBe(true);
});
