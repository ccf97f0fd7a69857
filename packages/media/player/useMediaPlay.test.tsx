/*
 * Tests whether the hook moves the player to the saved progress by itself once that has loaded.
 * Each case sets the state of a fake player and perhaps a start from the address, and then checks
 * which seeks the player received.
 */
import type { ReactNode } from 'react';

import { renderHook, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData, type UserProfile } from '~/kit/ShellData';
import type { KitPlayerRefHandle, PlayerState } from '~/player/KitPlayerProps';

import { useMediaPlay } from './useMediaPlay';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

const shellData = {
  ...defaultShellData,
  app: { ...defaultShellData.app, appKey: 'CHURCH' },
  user: { id: 'ann', profile: {} as UserProfile },
};
const wrapper = (props: { children?: ReactNode }) => (
  <ShellContextProvider shellData={shellData}>{props.children}</ShellContextProvider>
);

// The last column is the second to seek to, or undefined for no seek. The saved 900,000 ms become
// 900 seconds. A player at second 20 is still moved, one at second 301 is left alone.
test.each([
  ['Play was pressed before the progress had loaded', { currentTime: 20 }, undefined, 900],
  ['the video has played for some minutes', { currentTime: 301 }, undefined, undefined],
  ['the poster shows', { isPrePlayPosterVisible: true }, undefined, undefined],
  ['the address has a position', { currentTime: -1 }, 61, undefined],
])('resumes by itself if %s: %j', async (_, state, startAt, expected) => {
  const play = { id: 'old', progress_ms: 900_000, duration_ms: 1_800_000 };
  network.answer = () => ({ body: { _embedded: { 'media-plays': [play] } } });
  const videoSeekTo = jest.fn();
  const getPlayerState = () => state as PlayerState;
  const playerRef = { current: { videoSeekTo, getPlayerState } as unknown as KitPlayerRefHandle };
  const options = { mediaItemId: 'sermon', playerRef, isLive: false, startAt };
  const { result } = await renderHook(() => useMediaPlay(options), { wrapper });
  // Without this wait, the cases that expect no seek would pass before the progress has even
  // loaded.
  await waitFor(() => expect(result.current.mediaPlay).toMatchObject(play));
  expect(videoSeekTo.mock.calls).toEqual(expected ? [[expected]] : []);
});
