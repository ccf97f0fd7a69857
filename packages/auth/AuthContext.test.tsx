/*
 * Tests who has to wait for the auth providers, which providers and tokens a container app uses,
 * and when a token is renewed. `AuthService` keeps its tokens between the tests, so each test sets
 * the one it needs before it renders.
 */
import type { ReactNode } from 'react';
import { Text } from 'react-native';

import { act, renderHook, screen, show, waitFor } from '#test';

import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { base64EncodeURLSafe } from '~/kit/utilities/links';

import { AuthContextProvider, useAuth } from './AuthContext';
import { AuthService } from './AuthService';
import { useTokenRenewal } from './useTokenRenewal';

/**
 * By default the request never settles, so a test without an answer of its own sees providers that
 * are still loading.
 */
const mockFetch = jest.fn(() => new Promise(() => {}));
// No providers are stored either. The arrow function around `mockFetch` delays its use until the
// call, because this mock is set up before the constant has its value.
jest.mock('./fetchAuthProviders', () => ({
  getStoredAuthProviders: async () => undefined,
  fetchAuthProviders: () => mockFetch(),
}));

afterEach(() => jest.useRealTimers());

/**
 * Builds the three parts of a JWT, of which only the middle one has real content. `exp` is in
 * seconds, hence the division by 1000.
 */
const tokenFor = (seconds: number) => {
  const claims = { exp: Date.now() / 1000 + seconds, apps: { GRACE: {} } };
  return `h.${base64EncodeURLSafe(JSON.stringify(claims))}.s`;
};

const Status = () => (
  <Text>
    {useAuth().accessTokens[main] ? 'user' : 'guest'}
    {useAuth().retryAuthProviders && ', providers unknown'}
  </Text>
);

test.each([
  ['a guest does not wait for the auth providers', null, 'guest', 'guest, providers unknown'],
  ['a signed-in user waits for their token', tokenFor(3600), 'waiting', 'user, providers unknown'],
])('%s', async (_, token, first, later) => {
  jest.useFakeTimers();
  // Null makes a guest.
  AuthService.setAccessToken(main, token);
  await show(
    <AuthContextProvider appKey="GRACE" app={{ org_key: 'grace' }} waiting={<Text>waiting</Text>}>
      <Status />
    </AuthContextProvider>,
  );
  await act(() => jest.advanceTimersByTimeAsync(100));
  screen.getByText(first);
  // The providers never arrive in this test, so the change from the first text to the later one
  // comes from the passing of time alone.
  await act(() => jest.advanceTimersByTimeAsync(3000));
  jest.useRealTimers();
  await screen.findByText(later);
});

test('people can sign in to a container app, which uses only the token of the platform', async () => {
  const church = { authproviderid: 'church', enable_login: true };
  // Only `church` has `enable_login`, so it is the one people can sign in with, though its token
  // isn't used. The answer serves one request; later ones would hang again.
  mockFetch.mockResolvedValueOnce([{ authproviderid: main }, church]);
  // the token names only a member app
  AuthService.setAccessToken(main, tokenFor(3600));
  const loadCredentials = jest.spyOn(AuthService, 'loadCredentials');
  const { result } = await renderHook(useAuth, {
    wrapper: ({ children }: { children: ReactNode }) => (
      <AuthContextProvider appKey="NETWORK" app={{ org_key: 'grace', is_container: true }}>
        {children}
      </AuthContextProvider>
    ),
  });
  await waitFor(() => expect(result.current?.providers).toHaveLength(2));
  expect(result.current).toMatchObject({
    loginEnabledProviders: [church],
    targetProviders: [],
    tokenProviders: [{ authproviderid: main }],
    isAuthenticated: true,
  });
  expect(loadCredentials).toHaveBeenCalledTimes(1);
  // The token has an entry for GRACE and none for NETWORK, and the credentials are loaded without
  // an app key.
  expect(loadCredentials.mock.lastCall![0].appKey).toBeUndefined();
});

test('renews the token of an open screen shortly before it expires', async () => {
  AuthService.setAccessToken(main, tokenFor(400));
  const refresh = jest.spyOn(AuthService, 'refreshAccessTokens').mockResolvedValue();
  jest.useFakeTimers();
  await renderHook(() => useTokenRenewal('GRACE', [main]));
  // After this minute the token has 340 of its 400 seconds left, which is too early. After the
  // next it has 280, and the renewal must have started.
  jest.advanceTimersByTime(60_000);
  expect(refresh).not.toHaveBeenCalled();
  jest.advanceTimersByTime(60_000);
  expect(refresh).toHaveBeenCalledWith('GRACE', [main]);
});
