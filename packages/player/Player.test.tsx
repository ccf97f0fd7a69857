/*
 * Runs the real player with its controls, while the video element, the shell and the network are
 * fakes. Tests act as the media: they call the callbacks in `mockVideo` and set position and
 * duration in `mockElement`, which the fake handle reads. They then check the props that the
 * element got, the analytics records and the texts on the screen. Timers are fake, so a retry or a
 * pause passes only when the clock is advanced. `mockElement` is shared by the tests, and its
 * duration is not reset between them.
 */
import { createRef, useState } from 'react';

import { act, giveSize, press, screen, show } from '#test';

import { network } from '#test/fakeNetwork';

import { AnalyticsService } from '~/service/AnalyticsService';

import type { KitPlayerProps, KitPlayerRefHandle } from './KitPlayerProps';
import { Player } from './Player';
import type { PlayerVideoHandle, PlayerVideoProps } from './video/PlayerVideoProps';

jest.mock('~/service/guestToken', () => ({
  getGuestToken: async () => 'guest',
  replaceGuestToken: async () => undefined,
}));

/**
 * Jest moves `jest.mock` above the imports and lets a factory use outer variables only if their
 * names start with `mock`. The promise is read at the time of the call, so a test can replace it
 * before it opens the player.
 */
let mockInstallId: Promise<string>;
jest.mock('~/kit/askShell', () => ({
  ...jest.requireActual('~/kit/askShell'),
  askShell: () => mockInstallId,
}));

/** The props of the last render of the video element. Tests call its callbacks. */
let mockVideo: PlayerVideoProps;
/**
 * In seconds. A seek of the player ends up in `currentTime`, so tests both set the position here
 * and read the result here.
 */
const mockElement = {
  currentTime: 0,
  duration: 100,
  isInterrupted: false,
  play: jest.fn(),
  reload: jest.fn(),
};
jest.mock('./video/PlayerVideo', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  const handle: Partial<PlayerVideoHandle> = {
    isInterrupted: () => mockElement.isInterrupted,
    play: () => mockElement.play(),
    getCurrentTimeInSeconds: () => mockElement.currentTime,
    // The live edge of a stream is the duration, so a test moves the edge by raising `duration`.
    getLatestSeekableTime: () => mockElement.duration,
    getSecondsLoaded: () => 0,
    getCurrentQualityLabel: () => '',
    getCurrentQualityLevel: () => -1,
    getQualityLevels: () => [],
    getSubtitleTracks: () => [],
    hasFullScreenSupport: () => true,
    setMute() {},
    setVolume() {},
    reload: () => mockElement.reload(),
    seekTo(seconds) {
      mockElement.currentTime = seconds;
    },
  };
  return {
    PlayerVideo(props: PlayerVideoProps) {
      // Each render replaces the props. Tests must read `mockVideo` again after an action, because
      // an older object has old callbacks and an old `playing`.
      mockVideo = props;
      useImperativeHandle(props.ref, () => handle);
      return null;
    },
  };
});

type Sent = Parameters<typeof AnalyticsService.sendEvent>[0];
const sendEvent = jest.spyOn(AnalyticsService, 'sendEvent').mockResolvedValue();
/**
 * Takes the records of one type from the calls since the last `mockClear`, in the order in which
 * they were sent.
 */
const sent = (type: string) =>
  sendEvent.mock.calls.map(([record]: Sent[]) => record).filter(record => record.type === type);
const events = () => sent('play-events').map(({ data }) => data!.event);

const player = createRef<KitPlayerRefHandle>();
const data = {
  appKey: 'CHURCH',
  mediaItemShortCode: 'sermon1',
  url: { video: 'film.m3u8', audio: 'song.mp3' },
};
const open = (props: Partial<KitPlayerProps> = {}) =>
  show(<Player ref={player} data={data} {...props} />);

/** Lets the video element report that it has loaded, and that it plays. */
const load = () => act(async () => mockVideo.onReady!({ duration: mockElement.duration }));
async function play() {
  await load();
  await press(screen.getByRole('button', { name: 'Play' }));
  await act(async () => mockVideo.onPlay!());
}
/**
 * Moves the element as well as reporting the progress, because the player also asks the handle for
 * its position. Then one second passes for whatever runs on a timer.
 */
const playTo = (seconds: number) =>
  act(async () => {
    mockElement.currentTime = seconds;
    mockVideo.onProgress!({ currentSeconds: seconds, loadedSeconds: seconds });
    jest.advanceTimersByTime(1000);
  });

beforeEach(() => {
  jest.useFakeTimers();
  sendEvent.mockClear();
  mockElement.currentTime = 0;
  mockElement.reload.mockClear();
  mockInstallId = Promise.resolve('phone');
  network.answer = () => ({ body: {} });
});
afterEach(() => jest.useRealTimers());

test('records a play once, also if the play id comes after the start', async () => {
  let install = (_id: string) => {};
  mockInstallId = new Promise(resolve => (install = resolve));
  await open();
  await play();
  // The install id is still pending, so there is no play id yet and the start can't be recorded.
  expect(sendEvent).not.toHaveBeenCalled();

  await act(async () => install('phone'));
  await act(async () => mockVideo.onPlay!());
  const record = { format: 'video', tovId: 'sermon1', url: 'film.m3u8' };
  // `toMatchObject` accepts an array only if its length is the same, so a second record for the
  // second `onPlay` would fail here.
  expect(sent('plays')).toMatchObject([{ appKey: 'CHURCH', data: record }]);
  expect(sent('plays')[0].data!.playId).toMatch(/^phone\.\d+$/);
});

test('records which parts were watched, and starts a new record for the audio', async () => {
  // Stands in for a screen that changes the `mediaType` prop while the player stays mounted.
  let switchTo = (_type: 'audio') => {};
  function Switching() {
    const [type, setType] = useState<'video' | 'audio'>('video');
    switchTo = setType;
    return <Player data={data} mediaType={type} />;
  }
  await show(<Switching />);
  await play();
  await playTo(10);
  await playTo(40);
  await playTo(70);
  const lastRender = mockVideo;
  await playTo(71);
  // The fake element stores new props at each render, so the same object means that it was not
  // rendered again.
  expect(mockVideo).toBe(lastRender); // progress re-renders only the timeline
  await act(async () => switchTo('audio'));
  // The positions 10, 40 and 70 add the segments 0, 1 and 2. Position 71 is still in segment 2 and
  // sends nothing, and the audio begins with a log of its own.
  const logs = sent('play-positions').map(({ data }) => [data!.format, data!.segmentLog]);
  expect(logs).toEqual([
    ['video', [0]],
    ['video', [0, 1]],
    ['video', [0, 1, 2]],
    ['audio', [0]],
  ]);
});

test('offers Play when the browser refuses to start, and loads broken media again', async () => {
  await open({ autoPlay: true });
  await load();
  expect(mockVideo.playing).toBe(true);
  // A refusal leaves the media intact, so the next press only has to set `playing`. After a
  // failure, the press must also load the media again.
  await act(async () => mockVideo.onError!({ kind: 'refused', message: '' }));
  await press(screen.getByRole('button', { name: 'Play' }));
  expect(mockVideo.playing).toBe(true);
  expect(mockElement.reload).not.toHaveBeenCalled();

  await act(async () => mockVideo.onError!({ kind: 'failed', message: '' }));
  screen.getByText('There was an issue loading this content.');
  await press(screen.getByRole('button', { name: 'Play' }));
  expect(mockElement.reload).toHaveBeenCalledTimes(1);
});

test('failed media loads again by itself, and goes on where it was', async () => {
  const fail = () => act(async () => mockVideo.onError!({ kind: 'failed', message: '' }));
  // Returns all reloads since the start of the test, not only those in the given time.
  const reloadsAfter = async (seconds: number) => {
    await act(async () => jest.advanceTimersByTime(seconds * 1000));
    return mockElement.reload.mock.calls.length;
  };
  await open();
  await play();
  await playTo(70);
  await fail();
  expect(await reloadsAfter(5)).toBe(1);
  await fail();
  // The second pause is 10 seconds instead of 5: after 9 seconds the count is still 1, and one
  // second later it is 2.
  expect([await reloadsAfter(9), await reloadsAfter(1)]).toEqual([1, 2]);
  mockElement.currentTime = 0; // of the media that has now loaded
  await load();
  expect([mockElement.currentTime, mockVideo.playing]).toEqual([70, true]);
  // Media that has loaded ends the retries, so ten more minutes bring no third reload.
  expect(await reloadsAfter(600)).toBe(2);

  // a page also pauses when people leave it, before or after the failure
  await act(async () => player.current!.pause());
  await fail();
  await load();
  expect(mockVideo.playing).toBe(false);
  await act(async () => player.current!.play());
  await fail();
  await act(async () => player.current!.pause());
  await load();
  expect(mockVideo.playing).toBe(false);
});

test('the settings show the chosen speed, also after a lost connection', async () => {
  await open({ controlOverrides: { settings: true } });
  // The player counts as 0 by 0 until it gets a layout, and its controls receive that size.
  await giveSize(800, 450);
  await play();
  await press(screen.getByRole('button', { name: 'Settings' }));
  await press(screen.getByText('Playback speed'));
  await press(screen.getByText('1.5x'));
  expect(mockVideo.playbackRate).toBe(1.5);
  // The speed is state of the player and not of the media, so it outlives the failure and the new
  // load.
  await act(async () => mockVideo.onError!({ kind: 'failed', message: '' }));
  await load();
  await act(async () => mockVideo.onPlay!());
  await press(screen.getByRole('button', { name: 'Settings' }));
  screen.getByText('1.5x');
});

test('after a phone call, one press plays on, and the next one pauses', async () => {
  await open({ isLive: true });
  await play();
  // The call has stopped the media, but `isPlaying` is still true, so the button still says
  // "Pause". The first press must start the element itself, and only the second one may pause.
  mockElement.isInterrupted = true;
  await press(screen.getByRole('button', { name: 'Pause' }));
  expect([mockElement.play.mock.calls.length, mockVideo.playing]).toEqual([1, true]);
  mockElement.isInterrupted = false;
  await press(screen.getByRole('button', { name: 'Pause' }));
  expect([mockElement.play.mock.calls.length, mockVideo.playing]).toEqual([1, false]);
});

test('who leaves without playing finds the offer to resume again', async () => {
  await open({ previousTimestamp: 40 });
  await load();
  // On the poster, a pause returns before it sends an event or hides the poster.
  await act(async () => player.current!.pause());
  screen.getByText('Resume from 00:40');
  expect(events()).toEqual([]);
});

test('after a tunnel, a live stream goes on at its live edge, unless people had gone back', async () => {
  await open({ isLive: true });
  await play();
  // Returns the position after a minute without data, in which the live edge moves on by
  // `newSeconds`.
  const positionAfterTunnel = async (newSeconds = 60) => {
    await act(async () => mockVideo.onBufferStart!());
    mockElement.duration += newSeconds;
    await act(async () => jest.advanceTimersByTime(60_000));
    await act(async () => mockVideo.onBufferEnd!());
    return mockElement.currentTime;
  };
  expect(await positionAfterTunnel()).toBe(160);
  mockElement.currentTime = 163; // some players have a little more than the live edge they report
  // The edge is still 160, and a jump to it would go back by 3 seconds.
  expect(await positionAfterTunnel(0)).toBe(163);
  mockElement.currentTime = 160;
  await act(async () => player.current!.skipBackward());
  // The skip went from 160 to 150. Because people chose to go back, they stay there although the
  // edge is now 220.
  expect(await positionAfterTunnel()).toBe(150);
  // The duration has grown to 220 by now, and the tests below count on 100.
  mockElement.duration = 100;
});

test('continues at the same position after a switch to audio', async () => {
  await open();
  await play();
  await playTo(70);
  mockElement.currentTime = 0; // of the new media
  // The second `onReady` belongs to other media, which starts at 0, so the player has to seek to
  // 70 again.
  await load();
  expect(mockElement.currentTime).toBe(70);
});

// Close to the start or the end there is no offer to resume: 3 and 99.5 of 100 seconds get none,
// while 5.5 does.
test.each([
  [3, false],
  [5.5, true],
  [99.5, false],
])('after %d of 100 seconds, offers to resume: %s', async (previousTimestamp, isOffered) => {
  await open({ previousTimestamp });
  await load();
  const resume = screen.queryByText(/^Resume from/);
  expect(Boolean(resume)).toBe(isOffered);
  if (!resume) return;
  await press(resume);
  expect([mockElement.currentTime, mockVideo.playing]).toEqual([previousTimestamp, true]);
  expect(events()).toContain('resume-play');
});

test('resumes also before the media has loaded, if the poster knows the duration', async () => {
  await open({ previousTimestamp: 40, prePlayPoster: { durationMs: 100_000 } });
  // The media is still waiting for data. The offer shows all the same, since the poster's 100,000
  // ms give the 100 seconds that the decision needs.
  await act(async () => mockVideo.onBufferStart!());
  await press(screen.getByText('Resume from 00:40'));
  mockElement.currentTime = 0; // of the media that has now loaded
  await load();
  expect([mockElement.currentTime, mockVideo.playing]).toEqual([40, true]);
});

test('a skip before the media has loaded does not hide a later pause', async () => {
  const onPause = jest.fn();
  await open({ onPause });
  await press(screen.getByRole('button', { name: 'Play' }));
  // `onPause` is not called during a seek, so a seek that stayed open after this skip would
  // swallow the pause below.
  await act(async () => player.current!.skipBackward());
  await load();
  await act(async () => mockVideo.onPause!());
  expect(onPause).toHaveBeenCalledTimes(1);
});

test('a fast seek stops at the end, and letting go then does not seek again', async () => {
  await open({ controlType: 'tv' });
  await play();
  mockElement.currentTime = 99;
  await act(async () => player.current!.fastSeekForward());
  expect(mockVideo.playing).toBe(false);
  await act(async () => jest.advanceTimersByTime(500));
  // One second before the end, the fast seek stops at 100 by itself and sets `playing` again.
  expect([mockElement.currentTime, mockVideo.playing]).toEqual([100, true]);

  // A position away from the end shows whether letting go causes one more seek.
  mockElement.currentTime = 50;
  await act(async () => player.current!.stopFastSeeking());
  expect(mockElement.currentTime).toBe(50);
});

test('shows the prompt of a live stream at the planned time, and records this once', async () => {
  const item = { id: 'gathering', _embedded: { broadcast: {} } };
  const prompt = { id: 'offering', title: 'Give today', trigger_time: 30 };
  // at first, a network answers in the services' place
  const blocked = new Set(['media-items', 'player-prompts']);
  network.answer = ({ url }) => {
    const list = url.includes('player-prompts') ? 'player-prompts' : 'media-items';
    // `delete` returns true only the first time, so each list fails once and its next request gets
    // the real answer.
    if (blocked.delete(list)) return { status: 401, body: '<html>Hotel Wi-Fi</html>' };
    return { body: { _embedded: { 'media-items': [item], 'player-prompts': [prompt] } } };
  };
  await open({ isLive: true });
  await play();
  // Leaves time for new requests. The async form lets promises settle between the timers, which a
  // request followed by another timer needs.
  await act(() => jest.advanceTimersByTimeAsync(20_100));
  const shownAt = async (seconds: number) => {
    mockElement.currentTime = seconds;
    await act(async () => player.current!.videoSeekTo(seconds));
    await act(async () => jest.advanceTimersByTime(1000));
    return Boolean(screen.queryByText('Give today'));
  };
  expect(await shownAt(29)).toBe(false);
  expect(await shownAt(31)).toBe(true);
  expect(await shownAt(32)).toBe(true);
  await press(screen.getByRole('button', { name: 'Close' }));
  expect(await shownAt(33)).toBe(false);
  expect(await shownAt(76)).toBe(false);
  // The prompt was visible at 31 and at 32 seconds, but showing it counts as one event.
  expect(events().filter(event => event === 'prompt-show')).toHaveLength(1);
});
