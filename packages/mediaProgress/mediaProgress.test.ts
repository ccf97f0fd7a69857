/*
 * Plays a simulated player against a fake service and a fake clock, and checks which positions are
 * sent for whom. `report` hands player states to the tracker, `answer` replies from `user`,
 * `savedProgress` and `isOnline`, and `writes` turns the sent PATCH requests into short rows. A
 * record's id contains the user and the item, so each row shows whose place it is. The tracker
 * keeps its state in its module across tests, so `beforeEach` signs out and lets pending work
 * finish before it resets the rest.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { network } from '#test/fakeNetwork';
import { fakeToken } from '#test/fakeToken';

import { AuthService } from '~/auth/AuthService';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { hostPlatform } from '~/kit/host';
import { addNativeListener } from '~/kit/nativeEvents';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';
import { noteStart } from '~/media/playbackStart';

import { LaunchTrackMediaProgress } from './LaunchTrackMediaProgress';
import { saveProgressOfPlayer } from './saveProgressOfPlayer';
import { TrackMediaProgress } from './TrackMediaProgress';
import { SaveProgressLocally, TrackMediaProgressCache } from './TrackMediaProgressCache';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));
jest.mock('~/kit/featureFlags/client', () => ({}));

/**
 * May be a promise, so that a test can hold back the player's answer while something else happens.
 * Jest moves `jest.mock` calls above the other code and lets their factories use outer variables
 * only if the names begin with "mock".
 */
let mockPlayer: MediaPlaybackState | Promise<MediaPlaybackState> = {};
const mockSeek = jest.fn();
const mockPositions: Record<string, number> = {};
// The real helpers stay, except for the three that would ask the native player. They read the
// variables at the time of the call, so a test can change these at any moment.
jest.mock('~/kit/NativeHelpers', () => ({
  ...jest.requireActual('~/kit/NativeHelpers'),
  getMediaPlayPositionForKey: async (key: string) => mockPositions[key],
  getMediaPlaybackStateInfo: async () => mockPlayer,
  // Records the distance of the seek in minutes, the unit of the tests.
  seekPlayerWithDelta: (delta: number) => mockSeek(delta / 60_000),
}));

jest.mock('~/kit/nativeEvents', () => ({ addNativeListener: jest.fn(() => () => {}) }));

const minute = 60_000;
let isOnline: boolean;
let user: string;
/** In minutes. */
let savedProgress: number;

/** A service where each user has played each item, and their record is called "ann-psalm23". */
function answer({ url, method, body }: (typeof network.sent)[number]) {
  if (!isOnline) return network.offline();
  // Reads a filter from the query: in "[short_code]=psalm23&…" it finds "psalm23".
  const valueOf = (name: string) => url.split(`[${name}]=`)[1]?.split('&')[0];
  if (url.includes('/auth-providers')) {
    return { body: [{ authproviderid: QUENTERRA_AUTH_PROVIDER_ID }] };
  }
  if (url.includes('/user-info')) return { body: { userID: user } };
  if (url.includes('/media-items')) {
    const short_code = valueOf('short_code');
    return { body: { _embedded: { 'media-items': [{ id: short_code, short_code }] } } };
  }
  // The question mark limits this to queries, since an update has the record's id after the slash.
  // The service doesn't remember updates: it reports `savedProgress` until a test changes it,
  // which is how tests simulate another device.
  if (url.includes('/media-plays?')) {
    const id = `${valueOf('end-user.id')}-${valueOf('media-item.id')}`;
    const times = { progress_ms: savedProgress * minute, duration_ms: 60 * minute };
    // The count of 2 makes a save that counts the playback send 3.
    const play = { id, play_count: 2, ...times };
    return { body: { _embedded: { 'media-plays': [play] } } };
  }
  if (method === 'PATCH') return { body: { ...JSON.parse(body!), id: url.split('/').at(-1) } };
  // Has no `is_container`, which would make the launch skip its upload.
  return { body: { id: 'CHURCH', org_key: 'grace' } };
}

/**
 * Gives rows of record id, minutes and, if it was sent, the play count. A third value thus marks
 * the save that counted the playback. Refused and failed requests are listed too, so a repeated
 * save appears twice.
 */
const writes = () =>
  network.sent
    .filter(({ method }) => method === 'PATCH')
    .map(({ url, body }) => {
      const { progress_ms, play_count } = JSON.parse(body!);
      const write = [url.split('/').at(-1), progress_ms / minute];
      return play_count ? [...write, play_count] : write;
    });

function signIn(name: string) {
  // Set before the token, so whatever the token sets off already gets the new user's profile.
  user = name;
  AuthService.setAccessToken(
    QUENTERRA_AUTH_PROVIDER_ID,
    fakeToken({ sub: name, exp: 9e9, apps: { CHURCH: {} } }),
  );
}

/** A report of the player. Positions are in minutes. */
async function report(position: number, state: MediaPlaybackState = {}) {
  const media = { appKey: 'CHURCH', mediaItemShortCode: 'psalm23', savedStateKey: 'psalm23.mp3' };
  const times = { positionMsec: position * minute, durationMsec: 60 * minute };
  // `state` comes last, so a test can replace the item, the key or any flag.
  await TrackMediaProgress({ ...media, ...times, isPlaying: true, ...state });
  // Stands for the second between two reports, and gives saves that nobody awaits the time to go
  // out.
  await jest.advanceTimersByTimeAsync(1000);
}

beforeEach(async () => {
  jest.useFakeTimers();
  // Makes the tracker let go of the user of the previous test. That can still send a last
  // position, so the clock has to advance before the storage and the list of requests are emptied.
  AuthService.clearAllTokens();
  await jest.advanceTimersByTimeAsync(1000);
  await AsyncStorage.clear();
  network.sent = []; // without the last position of the user before
  isOnline = true;
  savedProgress = 0;
  network.answer = answer;
  signIn('ann');
});
afterEach(() => jest.useRealTimers());

test('counts the play, then saves after a pause, after seeking, at the end and every 5 minutes', async () => {
  await report(1);
  await report(2);
  await report(3, { isPlaying: false });
  // The player repeats its paused state, but only the change to it makes a save due.
  await report(3, { isPlaying: false });
  await report(4);
  await report(20, { isSeeking: true });
  await report(21);
  // 2 and 4 are plain playing within five minutes of a save, and 20 lies within a seek, which is
  // saved when it ends at 21.
  expect(writes()).toEqual([
    ['ann-psalm23', 1, 3],
    ['ann-psalm23', 3],
    ['ann-psalm23', 21],
  ]);
  await jest.advanceTimersByTimeAsync(5 * minute);
  // Five minutes after the save at 21 the next one is due, so 26 is written and 27, a second
  // later, is not.
  await report(26);
  await report(27);
  await report(60, { isPlaying: false, isComplete: true });
  // `wasComplete` stops the second report of the end from being saved again.
  await report(60, { isPlaying: false, isComplete: true });
  expect(writes().slice(3)).toEqual([
    ['ann-psalm23', 26],
    ['ann-psalm23', 60],
  ]);
});

test('after a change of the user, the progress goes to the new user', async () => {
  await report(1);
  // Not due yet, so the tracker only remembers this position until the sign-out sends it.
  await report(1.5);
  signIn('ben');
  await report(2);
  await report(3, { isPlaying: false });
  // The last report was a pause and is already saved, so leaving adds no row. The reports after it
  // have no user and are ignored.
  AuthService.clearAllTokens();
  await report(4);
  await report(5, { isPlaying: false });
  expect(writes()).toEqual([
    ['ann-psalm23', 1, 3],
    ['ann-psalm23', 1.5], // the last position before the sign-out
    ['ben-psalm23', 2, 3],
    ['ben-psalm23', 3],
  ]);
});

test('a place that was loading when somebody else signed in stays theirs', async () => {
  // Holds back the query for the play, so that the user can change in the middle of the loading.
  let arrive = () => {};
  network.answer = request =>
    request.url.includes('/media-plays?')
      ? new Promise(resolve => (arrive = () => resolve(answer(request) as object)))
      : answer(request);
  const first = report(1);
  // Lets the request reach the network, which puts the real resolver into `arrive`.
  await jest.advanceTimersByTimeAsync(1000);
  network.answer = answer;
  signIn('ben');
  // The change of the user has raised `state.changes`, so the tracker drops what arrives now.
  // Otherwise Ben's listening would be written to Ann's record.
  arrive();
  await first;
  await report(2);
  expect(writes()).toEqual([['ben-psalm23', 2, 3]]);
});

const psalm42 = { mediaItemShortCode: 'psalm42', savedStateKey: 'psalm42.mp3' };
/**
 * A report without a short code also counts as a change of the item, which is what triggers the
 * last save.
 */
const stopped = { mediaItemShortCode: undefined, savedStateKey: undefined, isPlaying: false };

test.each([
  ['starts another item', psalm42],
  ['stops the player', stopped],
])('who %s without a pause before keeps their place', async (_, next) => {
  // The next item writes rows under its own id, so only those of the first item count here.
  const lastPlace = () => writes().findLast(([id]) => id === 'ann-psalm23');
  await report(1);
  await report(5);
  await report(0, next);
  // The position at 5 wasn't due when it was reported. The change of the item sends it, without a
  // play count, because the save at 1 has counted the playback.
  expect(lastPlace()).toEqual(['ann-psalm23', 5]);

  await report(6);
  savedProgress = 20; // with another device
  await report(7);
  // Here the late save of 7 must give way to the 20 minutes from the other device, so the row at 6
  // stays the last one.
  await report(0, next);
  expect(lastPlace()).toEqual(['ann-psalm23', 6, 3]);

  await report(59);
  await report(60, { isPlaying: false, isComplete: true });
  // At the end the tracker forgets its last playing report. If it kept it, this change would write
  // 59 over 60.
  await report(0, next);
  expect(lastPlace()).toEqual(['ann-psalm23', 60]);
});

test('who signs out after the end of an item stays at its end', async () => {
  await report(59);
  await report(60, { isPlaying: false, isComplete: true });
  // There is no playing report left to save after the end, so the sign-out must not send 59.
  AuthService.clearAllTokens();
  await jest.advanceTimersByTimeAsync(1000);
  expect(writes().at(-1)).toEqual(['ann-psalm23', 60]);
});

test('the place of a user who has just left doesn’t move the player of the next one', async () => {
  savedProgress = 15;
  let arrive = (_player: MediaPlaybackState) => {};
  // The tracker asks the player for its position just before it seeks, and this promise keeps it
  // waiting there.
  mockPlayer = new Promise(resolve => (arrive = resolve));
  mockSeek.mockClear();
  const first = report(0);
  await jest.advanceTimersByTimeAsync(1000);
  signIn('ben');
  // The answer names the same item, so only the comparison of the playback object can tell that
  // the user has changed.
  arrive({ mediaItemShortCode: 'psalm23', positionMsec: 0 });
  await first;
  expect(mockSeek).not.toHaveBeenCalled();
});

test('an item that starts while the last one still loads gets its own place', async () => {
  await report(1);
  await report(1, { isPlaying: false });
  // Longer than the five seconds after which the tracker asks the service again when playing goes
  // on.
  await jest.advanceTimersByTimeAsync(minute);
  let arrive = () => {};
  network.answer = request => new Promise(resolve => (arrive = () => resolve(answer(request))));
  const first = report(1); // looks for progress elsewhere
  await jest.advanceTimersByTimeAsync(1000);
  // The set-up of the first item is still running, so this report only changes the item. That is
  // why the first row below is at 31 and not at 30.
  await report(30, psalm42);
  network.answer = answer;
  network.sent = [];
  arrive();
  await first;
  await report(31, psalm42);
  await report(32, { ...psalm42, isPlaying: false });
  expect(writes()).toEqual([
    ['ann-psalm42', 31, 3],
    ['ann-psalm42', 32],
  ]);
});

test.each([
  ['has just started goes on where they had stopped', 1, [['ann-psalm23', 15, 3]]],
  ['has played for longer stays there', 6, [['ann-psalm23', 6, 3]]],
])('a guest who signs in and %s', async (_, position, expected) => {
  AuthService.clearAllTokens();
  savedProgress = 15;
  await report(position);
  signIn('ann');
  // The player is half a minute ahead of the report. The seek has to be measured from here: 15 −
  // 1.5 = 13.5, where the report alone would give 14.
  mockPlayer = { mediaItemShortCode: 'psalm23', positionMsec: (position + 0.5) * minute };
  mockSeek.mockClear();
  await report(position);
  const isMoved = expected[0][1] === 15;
  expect(mockSeek.mock.calls).toEqual(isMoved ? [[13.5]] : []);
  if (isMoved) {
    // Until the player arrives, its old position must not be saved, as it would replace the 15
    // minutes.
    await report(position, { isSeeking: true });
    expect(writes()).toEqual([]);
    await report(15);
  }
  expect(writes()).toEqual(expected);

  // who then starts from the beginning stays there
  await report(0);
  expect(mockSeek).toHaveBeenCalledTimes(isMoved ? 1 : 0);
});

/** Stores that this device has played the item up to here, in minutes. */
const stopAt = (position: number) =>
  SaveProgressLocally('psalm23.mp3', {
    appKey: 'CHURCH',
    mediaItemId: 'psalm23',
    mediaPlayId: 'ann-psalm23',
    userId: 'ann',
    duration: 60 * minute,
    savedPosition: position * minute,
  });

/** The progress that a page shows. */
const shown = (position: number) => ({ progress_ms: position * minute, duration_ms: 60 * minute });

test.each<[string, number, () => unknown]>([
  ['at the beginning, because the service has refused to send it', 0, () => noteStart('psalm23')],
  ['by the phone itself, as from its downloads', 0, () => {}],
  ['where this device had stopped', 10, () => stopAt(10)],
  [
    'in a car, where this device had stopped',
    10,
    () => {
      // A start without a play means that nothing was known of the user's progress. The tracker
      // then compares with the position in the stored entry, or with that of the start if there is
      // no entry for this user.
      noteStart('psalm23', undefined, 10 * minute);
      return stopAt(10);
    },
  ],
  ['in a car, where a guest had stopped', 10, () => noteStart('psalm23', undefined, 10 * minute)],
  ['where a page had shown it', 10, () => noteStart('psalm23', shown(10), 10 * minute)],
  ['at the beginning, where a page had shown it', 0, () => noteStart('psalm23', shown(0.05))],
])('the user’s latest position replaces a start %s', async (_, position, prepare) => {
  await report(0, { mediaItemShortCode: '' }); // the player is empty
  await prepare();
  savedProgress = 15;
  mockPlayer = { mediaItemShortCode: 'psalm23', positionMsec: position * minute };
  mockSeek.mockClear();
  await report(position);
  await report(15);
  // The first report sets off one seek over the whole distance, for example 15 − 10 = 5, and isn't
  // saved. The report at 15 ends the wait and counts the playback.
  expect(mockSeek.mock.calls).toEqual([[15 - position]]);
  expect(writes()).toEqual([['ann-psalm23', 15, 3]]);
});

test.each<[string, () => unknown]>([
  [
    'has started as a guest',
    async () => {
      AuthService.clearAllTokens();
      await report(1);
      signIn('ann');
    },
  ],
  ['has stopped after two seconds', () => stopAt(1 / 30)],
  [
    'has stopped after two seconds, and kept the app open',
    async () => {
      // With 15 from the start, the two seconds would count as a start to be moved. The service
      // changes only after the pause, as if another device had played.
      savedProgress = 0;
      await report(1 / 30);
      await report(1 / 30, { isPlaying: false });
      await jest.advanceTimersByTimeAsync(minute);
      savedProgress = 15;
    },
  ],
])('who %s can play from the beginning', async (_, prepare) => {
  savedProgress = 15;
  await report(0, { mediaItemShortCode: '' });
  await prepare();
  network.sent = [];
  mockSeek.mockClear();
  // The page showed the latest 15 minutes and the item still starts at 0, so the beginning is the
  // user's choice and must not be undone.
  noteStart('psalm23', shown(15));
  await report(0);
  await report(1);
  await report(1, { isPlaying: false });
  expect(mockSeek).not.toHaveBeenCalled();
  expect(writes().at(-1)).toEqual(['ann-psalm23', 1]);

  // later they have gone on with another device
  await jest.advanceTimersByTimeAsync(minute);
  // The choice ends once the play has been updated, so newer progress moves the player again, from
  // 1 to 20.
  savedProgress = 20;
  mockPlayer = { mediaItemShortCode: 'psalm23', positionMsec: minute };
  await report(1);
  expect(mockSeek.mock.calls).toEqual([[19]]);
});

test('who plays from the beginning is saved there, although the service refuses at first', async () => {
  await report(0, { mediaItemShortCode: '' });
  await stopAt(1 / 30);
  savedProgress = 15;
  // Only updates are refused. The play itself still loads, with 15 minutes that must not win over
  // the chosen beginning.
  network.answer = request => (request.method === 'PATCH' ? { status: 503 } : answer(request));
  noteStart('psalm23', shown(15));
  await report(0);
  network.answer = answer;
  await jest.advanceTimersByTimeAsync(10_000);
  // Both rows are attempts at one save, and the repeat still carries the play count.
  expect(writes()).toEqual([
    ['ann-psalm23', 0, 3],
    ['ann-psalm23', 0, 3],
  ]);
});

test('after a pause, the player goes on where the user has stopped on another device', async () => {
  await report(20);
  await report(20, { isPlaying: false });
  network.sent = [];
  savedProgress = 25;
  mockPlayer = { mediaItemShortCode: 'psalm23', positionMsec: 20 * minute };
  mockSeek.mockClear();
  await report(20); // after a short pause it doesn't look for progress elsewhere
  await report(20, { isPlaying: false });
  expect(mockSeek).not.toHaveBeenCalled();

  await jest.advanceTimersByTimeAsync(minute);
  network.sent = [];
  await report(20);
  expect(mockSeek.mock.calls).toEqual([[5]]);
  // This pause comes while the player is still on its way to 25, so it leaves no row.
  await report(20, { isPlaying: false });
  // Reaching 25 ends the wait, but playing on makes no save due. The pause at 26 does.
  await report(25);
  await report(26, { isPlaying: false });
  expect(writes()).toEqual([['ann-psalm23', 26]]);
});

test('retries every 10 seconds without a connection, and later sends the missed progress', async () => {
  await report(1);
  isOnline = false;
  await report(5, { isPlaying: false });
  await jest.advanceTimersByTimeAsync(5000);
  isOnline = true;
  await jest.advanceTimersByTimeAsync(10_000);
  // The first row is the failed attempt and the second its repeat after the connection is back.
  expect(writes().slice(1)).toEqual([
    ['ann-psalm23', 5],
    ['ann-psalm23', 5],
  ]);

  isOnline = false;
  network.sent = [];
  // A failed set-up pauses the tracker for 10 seconds, so 25 reports, a second apart, lead to
  // attempts at 0, 10 and 20 seconds.
  for (let second = 0; second < 25; second++) await report(1, { mediaItemShortCode: 'psalm42' });
  expect(network.sent).toHaveLength(3);
  isOnline = true;
  // The pause from second 20 lasts until second 30, so the first five of these reports are
  // ignored. The next one loads the item and counts it, and the rest aren't due.
  for (let second = 0; second < 10; second++) await report(2, { mediaItemShortCode: 'psalm42' });
  expect(writes()).toEqual([['ann-psalm42', 2, 3]]);
});

test('after its end, an item that is heard again without a connection keeps the new place', async () => {
  await report(59);
  // players often end a little late
  await report(60.01, { isPlaying: false, isComplete: true });
  // The service holds 60 although the player ended at 60.01. Such a small gap must not look like
  // progress from another device, or the repeat of 20 would be lost.
  savedProgress = 60;
  isOnline = false;
  await report(20);
  await report(20, { isPlaying: false });
  isOnline = true;
  network.sent = [];
  await jest.advanceTimersByTimeAsync(10_000);
  expect(writes()).toEqual([['ann-psalm23', 20]]);
});

test('a press of "Play" by mistake, on a slow line, doesn’t replace the user’s place', async () => {
  await report(0, { mediaItemShortCode: '' });
  await stopAt(15);
  // The service and the stored entry agree on 15, so only the length of the new start decides.
  savedProgress = 15;
  const playAndClose = async (position: number) => {
    mockPositions['psalm23.mp3'] = position * minute;
    mockPlayer = {
      isPlaying: true,
      savedStateKey: 'psalm23.mp3',
      positionMsec: position * minute,
    };
    // The closing player and the next launch both look at the same position, yet at most one row
    // may result.
    await saveProgressOfPlayer();
    await LaunchTrackMediaProgress('CHURCH');
    await jest.advanceTimersByTimeAsync(1000);
  };
  // 0.1 minutes is 6 seconds, below both the one-minute limit and the saved 15 minutes, so it
  // counts as a brief start. The 3 minutes below are past that limit and are sent, although they
  // lie before 15.
  await playAndClose(0.1);
  expect(writes()).toEqual([]);
  // who has listened for minutes wants to go on there
  await playAndClose(3);
  expect(writes()).toEqual([['ann-psalm23', 3]]);
});

test('a launch sends only positions of the user that have moved since the last save', async () => {
  const entry = { appKey: 'CHURCH', mediaItemId: 'item', duration: 60 * minute, userId: 'ann' };
  // Each name says why its entry is sent or skipped. All are at 5 minutes in the player, apart
  // from the forgotten one at 0. An entry without `savedPosition` counts as moved, because the
  // default is minus infinity.
  const stored = {
    moved: { savedPosition: minute },
    'from an earlier version': {},
    unchanged: { savedPosition: 5 * minute },
    'of another user': { userId: 'ben' },
    'without a record': { mediaPlayId: '' },
    forgotten: {},
    'played further elsewhere': { savedPosition: 4 * minute, mediaItemId: 'further' },
  };
  for (const [name, fields] of Object.entries(stored)) {
    await SaveProgressLocally(name, { ...entry, mediaPlayId: name, ...fields });
    mockPositions[name] = name === 'forgotten' ? 0 : 5 * minute;
  }
  network.answer = request => {
    // The service has one shared progress, so it is set for each request: 15 minutes for the item
    // played further elsewhere, which beats the 5 of this device, and 1 for the others.
    savedProgress = request.url.includes('further') ? 15 : 1;
    return answer(request);
  };
  await LaunchTrackMediaProgress('CHURCH');
  await jest.advanceTimersByTimeAsync(1000);
  expect(writes()).toEqual([
    ['moved', 5],
    ['from an earlier version', 5],
  ]);
  // The sent position is noted in the entry. The second launch therefore finds 5 against 5 and
  // sends nothing more.
  const moved = await TrackMediaProgressCache.get('moved');
  expect(moved?.savedPosition).toBe(5 * minute);

  await LaunchTrackMediaProgress('CHURCH');
  await jest.advanceTimersByTimeAsync(1000);
  expect(writes()).toHaveLength(2);
  const listeners = jest
    .mocked(addNativeListener)
    .mock.calls.filter(([event]) => event === 'MediaPlaybackStateChanged');
  expect(listeners).toHaveLength(hostPlatform === 'ios' ? 1 : 0); // not one for each launch
});

test('when the player closes, only the owner of the stored entry gets the position', async () => {
  const ids = { appKey: 'CHURCH', mediaItemId: 'item', mediaPlayId: 'ann-item', userId: 'ann' };
  await SaveProgressLocally('item.mp3', { ...ids, duration: 60 * minute });
  mockPlayer = { isPlaying: true, savedStateKey: 'item.mp3', positionMsec: 7 * minute };
  await saveProgressOfPlayer();
  // A player that doesn't know its position must not cause a save.
  mockPlayer = { ...mockPlayer, positionMsec: undefined };
  await saveProgressOfPlayer();
  signIn('ben');
  // The entry still names Ann's record while Ben is signed in, so the 9 minutes may go to neither
  // of them.
  await SaveProgressLocally('item.mp3', { ...ids, duration: 60 * minute });
  mockPlayer = { ...mockPlayer, positionMsec: 9 * minute };
  await saveProgressOfPlayer();
  expect(writes()).toEqual([['ann-item', 7]]);
});
