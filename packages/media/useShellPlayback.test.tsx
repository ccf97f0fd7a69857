/*
 * Checks that a press on Play waits for saved progress that is still loading and then resumes
 * there, while a press after that starts at the beginning. The test holds the progress response
 * back in a promise, so it decides when the load ends. The mocked `dispatch` shows the position
 * sent to the shell, and `hasChosenBeginning` shows what the hook has noted about the start.
 */
import type { ReactNode } from 'react';

import { act, renderHook, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { dispatch } from '~/kit/dispatch';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData, type UserProfile } from '~/kit/ShellData';

import { hasChosenBeginning } from './playbackStart';
import { useShellPlayback } from './useShellPlayback';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));
// between one and two seconds after the start
jest.mock('~/kit/hooks/useIsDue', () => ({ useIsDue: (delay: number) => delay < 2000 }));
jest.mock('~/kit/dispatch', () => ({ dispatch: jest.fn() }));
jest.mock('~/auth/AuthContext', () => ({
  useAuthProvidersFromContext: () => ({ targetProviders: [] }),
}));

const shellData = {
  ...defaultShellData,
  app: { ...defaultShellData.app, appKey: 'CHURCH' },
  tokens: { guest: '', user: 'user', accessTokens: {} },
  user: { id: 'ann', profile: {} as UserProfile },
};
const wrapper = (props: { children?: ReactNode }) => (
  <ShellContextProvider shellData={shellData}>{props.children}</ShellContextProvider>
);

test('a press on Play resumes, even if the saved progress loads only after it', async () => {
  let sendProgress = (_response: object) => {};
  // The executor runs at once, so `sendProgress` already resolves this promise when the hook asks
  // for the progress.
  const progress = new Promise<object>(resolve => (sendProgress = resolve));
  network.answer = ({ url }) =>
    url.includes('media-plays')
      ? progress
      : { body: { playlist: [{ media: [{ format: 'm3u8' }] }] } };
  const options = {
    playlistUrl: 'https://a.test/1',
    mediaItemId: 'sermon',
    openLiveChat: jest.fn(),
  };
  const { result } = await renderHook(() => useShellPlayback(options), { wrapper });
  await waitFor(() => expect(result.current.state).toBe('playable'));

  await act(async () => result.current.play());
  // Only the press causes this: with the mocked delays the progress is already late, so the poster
  // was playable while it loaded.
  expect(result.current.state).toBe('loading');
  expect(dispatch).not.toHaveBeenCalled();

  // 15 minutes into a recording of 30, far enough from both ends to be resumed.
  const play = { id: 'old', progress_ms: 900_000, duration_ms: 1_800_000 };
  await act(async () => sendProgress({ body: { _embedded: { 'media-plays': [play] } } }));
  await waitFor(() => expect(dispatch).toHaveBeenCalledTimes(1));
  expect(dispatch).toHaveBeenCalledWith(expect.objectContaining({ positionMsec: 900_000 }));
  expect(hasChosenBeginning('sermon')).toBe(false);

  // The progress is known now, so `play` no longer waits and sends position 0 directly.
  await act(async () => result.current.play());
  expect(dispatch).toHaveBeenLastCalledWith(expect.objectContaining({ positionMsec: 0 }));
  expect(hasChosenBeginning('sermon')).toBe(true);
});
