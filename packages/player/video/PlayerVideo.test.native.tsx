/*
 * Runs the phone player against a fake `expo-video` player. The test changes the fake's fields and
 * fires its events by hand, then checks the handle and the callbacks.
 */
import { createRef } from 'react';

import { act, screen, show } from '#test';

import { PlayerVideo } from './PlayerVideo';
import type { PlayerVideoHandle } from './PlayerVideoProps';

/**
 * Holds the latest listener for each event name. The prefix `mock` lets the factory of
 * `jest.mock`, which Jest moves to the top, refer to such variables.
 */
const mockListeners: Record<string, (event: object) => void> = {};
/** The phone's player. */
const mockPlayer = {
  status: 'loading',
  playing: false,
  currentTime: 0,
  addListener(name: string, listener: (event: object) => void) {
    mockListeners[name] = listener;
    return { remove() {} };
  },
  play() {},
  pause() {},
  replay: jest.fn(),
};
jest.mock('expo-video', () => ({ useVideoPlayer: () => mockPlayer, VideoView: () => null }));

const emit = (name: string, event = {}) => act(async () => mockListeners[name](event));

test('keeps its position while it buffers, reports each failure, and plays again after the end', async () => {
  const video = createRef<PlayerVideoHandle>();
  const onLoadStart = jest.fn();
  const onError = jest.fn();
  const element = (playing: boolean) => (
    <PlayerVideo
      ref={video}
      uri="film.m3u8"
      playing={playing}
      onLoadStart={onLoadStart}
      onError={onError}
    />
  );
  await show(element(true));
  expect(video.current!.getCurrentTimeInSeconds()).toBe(-1);
  await emit('sourceLoad', { duration: 100 });
  mockPlayer.currentTime = 40;
  await emit('statusChange', { status: 'readyToPlay' });
  // Loading after the source has loaded is buffering, so the position must stay at 40 and not fall
  // back to -1, and no second load start may be reported.
  await emit('statusChange', { status: 'loading' });
  expect(video.current!.getCurrentTimeInSeconds()).toBe(40);
  expect(onLoadStart).toHaveBeenCalledTimes(1);

  expect(video.current!.isInterrupted()).toBe(false); // it loads
  mockPlayer.status = 'readyToPlay';
  expect(video.current!.isInterrupted()).toBe(true);
  mockPlayer.playing = true;
  expect(video.current!.isInterrupted()).toBe(false);

  mockPlayer.status = 'error';
  // All three events share one `act`, so React may batch their updates. Failures kept in state
  // would merge into one here.
  await act(async () => {
    mockListeners.statusChange({ status: 'error' });
    mockListeners.statusChange({ status: 'loading' });
    mockListeners.statusChange({ status: 'error' });
  });
  expect(onError).toHaveBeenCalledTimes(2); // each of them leads to another attempt

  await emit('playToEnd');
  // The replay happens in an effect on `playing`, so the prop has to go to false and back to true.
  await screen.rerender(element(false));
  await screen.rerender(element(true));
  expect(mockPlayer.replay).toHaveBeenCalledTimes(1);
});
