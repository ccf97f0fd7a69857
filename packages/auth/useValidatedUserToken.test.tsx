/*
 * Checks what `getValidatedUserToken` resolves with when the current token has to be renewed.
 * `dispatchEvent` is a mock that renews nothing, so the test plays the part of the app: it starts
 * the call, then hands new tokens to `Shell` through `setToken`.
 */
import { type ReactNode, useEffect, useState } from 'react';

import { act, renderHook } from '#test';

import { fakeToken } from '#test/fakeToken';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { useValidatedUserToken } from './useValidatedUserToken';

const tokenOf = (seconds: number, ...roles: string[]) => {
  const exp = Date.now() / 1000 + seconds;
  return fakeToken({ exp, apps: { GRACE: { roles } } });
};
/**
 * With 299 seconds left and the right role, this token is still refused, so each row starts with a
 * renewal. The token with 298 seconds differs from it and so counts as new, but is refused too.
 */
const old = tokenOf(299, 'leader');
const good = tokenOf(3600, 'leader');

const dispatchEvent = jest.fn();
let setToken: (user?: string) => void;

/** Creates a new `tokens` object at every render, as the app does. */
function Shell({ children }: { children: ReactNode }) {
  // The token is wrapped in an object, so setting `old` again still causes a render. The first row
  // needs this.
  const [user, setUser] = useState<{ token?: string }>({ token: old });
  useEffect(() => {
    setToken = token => setUser({ token });
  }, []);
  const tokens = { ...defaultShellData.tokens, user: user.token };
  const app = { ...defaultShellData.app, appKey: 'GRACE' };
  return (
    <ShellContextProvider shellData={{ ...defaultShellData, app, tokens, dispatchEvent }}>
      {children}
    </ShellContextProvider>
  );
}

test.each<[string, (string | undefined)[], string | null]>([
  ['the renewed token, not the old one', [old, good], good],
  ['null if the new token lacks the role', [tokenOf(3600)], null],
  ['null if the new token has expired as well', [tokenOf(298, 'leader')], null],
  ['null after a sign-out', [undefined], null],
  ['null if no new token arrives within ten seconds', [], null],
])('a screen for leaders gets %s', async (_, next, expected) => {
  jest.useFakeTimers();
  const { result } = await renderHook(() => useValidatedUserToken(), { wrapper: Shell });
  // Not awaited yet: the promise settles only after the tokens below have arrived or the time is
  // up.
  const token = result.current.getValidatedUserToken(['leader']);
  expect(dispatchEvent).toHaveBeenCalledWith({ type: 'REFRESH_TOKEN' });
  // Each token gets its own `act`, so the hook sees them in separate renders.
  for (const token of next) await act(async () => setToken(token));
  if (!next.length) await act(async () => jest.advanceTimersByTime(10_000));
  expect(await token).toBe(expected);
  jest.useRealTimers();
});
