/*
 * Checks which token `useUserLoad` sends to its loader, and what happens when a renewal is slow,
 * useless or impossible. `openPage` puts tokens into the real `AuthService`, and `Shell` passes
 * them on through the shell context and renders again when they change. Only `requestAccessToken`
 * is replaced: `mockRenewed` decides its answer, so a test has to set it before it opens the page.
 */
import { type ReactNode, useSyncExternalStore } from 'react';

import { act, renderHook } from '#test';

import { fakeToken } from '#test/fakeToken';

import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { AuthService } from './AuthService';
import { useUserLoad } from './useUserLoad';

/** The new token that the provider returns. Without one, the request times out. */
let mockRenewed: string | undefined;
const mockRenewals = jest.fn();
jest.mock('./requestAccessToken', () => ({
  requestAccessToken() {
    mockRenewals();
    // The rejection comes after 9000 ms: later than the 4000 ms that `useUserToken` gives a token
    // that is still valid, but within the 10 seconds that `openPage` lets pass.
    if (!mockRenewed)
      return new Promise((_, reject) => setTimeout(reject, 9000, new Error('timeout')));
    const tokens = { access_token: mockRenewed, tov_token: mockRenewed };
    return Promise.resolve({ status: 200, ok: true, json: async () => tokens });
  },
}));

/**
 * `exp` is in seconds, so 60 minutes add 3600. The `note` makes two tokens for the same campus
 * differ.
 */
const tokenOf = (campus: string, minutes = 60, note = '') =>
  fakeToken({ sub: 'ann', note, exp: Date.now() / 1000 + minutes * 60, apps: { [campus]: {} } });

const targetProviders = [
  { authproviderid: main, token_url: `http://localhost:4000/auth-providers/${main}/token` },
];
/**
 * React calls the returned value to unsubscribe, so this must pass on what `addListener` returns.
 */
const listen = (onChange: () => void) =>
  AuthService.addListener('AuthorizationChanged', onChange, 'test');

/** The app of the campus "NORTH", with the tokens of this device. */
function Shell({ children }: { children: ReactNode }) {
  const accessTokens = useSyncExternalStore(listen, AuthService.getAccessTokens);
  const user = accessTokens[main] ?? undefined;
  return (
    <ShellContextProvider
      shellData={{
        ...defaultShellData,
        app: { ...defaultShellData.app, appKey: 'NORTH', orgKey: 'grace' },
        tokens: { guest: 'guest', user, accessTokens, person: AuthService.getPersonNumber() },
        // A refresh that a hook asks for reaches `AuthService` only through this event. The new
        // tokens come back through the store above.
        dispatchEvent: ({ type }) =>
          void (type === 'REFRESH_TOKEN' && AuthService.refreshAccessTokens('NORTH', [main])),
      }}>
      {children}
    </ShellContextProvider>
  );
}

const load = jest.fn(async (_: { token: string }) => 'group');

/** Opens a page of the campus "NORTH" with a token that the device already has. */
async function openPage(token?: string, refreshToken = tokenOf('NORTH')) {
  // The tokens are in place before the first render, because the hook loads at once. Fake timers
  // start only after the credentials have loaded.
  AuthService.clearAllTokens();
  await AuthService.loadCredentials({ appKey: 'NORTH', targetProviders });
  AuthService.refreshToken = refreshToken;
  AuthService.setAccessToken(main, token);
  jest.useFakeTimers();
  const { result } = await renderHook(() => useUserLoad(['group'], load), { wrapper: Shell });
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  return result.current;
}

beforeEach(() => {
  mockRenewals.mockClear();
  load.mockClear();
});
afterEach(() => jest.useRealTimers());

const north = tokenOf('NORTH');
const south = tokenOf('SOUTH');
const newSouth = tokenOf('SOUTH', 60, 'new');
/**
 * It has 4 minutes left and gives access to NORTH, but still counts as due for renewal.
 */
const almostExpired = tokenOf('NORTH', 4);

// In the third row, the renewal of `south` is given up after 4 seconds, and `south` itself is
// sent. In the second row, `newSouth` is sent although it lacks NORTH, and no second renewal
// follows.
test.each<[string, token: string, renewed: string | undefined, sent: string]>([
  ['who has changed to another campus', south, north, north],
  ['whose new token is not for this campus either', south, newSouth, newSouth],
  ['who has changed to another campus, and whose renewal gets no answer', south, undefined, south],
  ['whose renewal gets no answer', almostExpired, undefined, almostExpired],
])('a member %s sees the group', async (_, token, renewed, sent) => {
  mockRenewed = renewed;
  expect((await openPage(token)).data).toBe('group');
  expect(load.mock.calls.map(([read]) => read.token)).toEqual([sent]);
  expect(mockRenewals).toHaveBeenCalledTimes(1);
});

test('a member of another campus isn’t signed out because there is no refresh token', async () => {
  // `useUserToken` asks `canRenew()` before it renews a usable token, and otherwise returns the
  // token as it is.
  expect((await openPage(south, '')).data).toBe('group');
  expect(load.mock.calls.map(([read]) => read.token)).toEqual([south]);
  expect(AuthService.quenterraAccessToken).toBe(south);
});

test('guests get an error, and nothing is sent', async () => {
  // Without a token the hook throws a `LoadError` with the status 401 before it calls `load`.
  expect((await openPage()).failure?.status).toBe(401);
  expect(load).not.toHaveBeenCalled();
});
