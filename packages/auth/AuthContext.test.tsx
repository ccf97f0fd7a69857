import { Text } from 'react-native';

import { act, renderHook, screen, show } from '#test';

import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { base64EncodeURLSafe } from '~/kit/utilities/links';

import { AuthContextProvider, useAuth } from './AuthContext';
import { AuthService } from './AuthService';
import { useLivingToken } from './useLivingToken';

jest.mock('./fetchAuthProviders', () => ({
  getStoredAuthProviders: async () => undefined,
  fetchAuthProviders: () => new Promise(() => {}),
}));

afterEach(() => jest.useRealTimers());

const Ways = () => <Text>{useAuth().retryAuthProviders ? 'unknown' : 'known'}</Text>;

test('screens start without the ways to sign in when these take long, and know that they are unknown', async () => {
  jest.useFakeTimers();
  const app = { org_key: 'grace' };
  await show(
    <AuthContextProvider appKey="GRACE" app={app} waiting={<Text>waiting</Text>}>
      <Ways />
    </AuthContextProvider>,
  );
  screen.getByText('waiting');
  await act(async () => jest.advanceTimersByTime(3000));
  jest.useRealTimers();
  await screen.findByText('unknown');
});

test('an open screen has the token renewed before it expires, and no sooner', async () => {
  const exp = Date.now() / 1000 + 400;
  AuthService.setAccessToken(main, `h.${base64EncodeURLSafe(JSON.stringify({ exp }))}.s`);
  const refresh = jest.spyOn(AuthService, 'refreshAccessTokens').mockResolvedValue();
  jest.useFakeTimers();
  await renderHook(() => useLivingToken('GRACE', [main]));
  jest.advanceTimersByTime(60_000);
  expect(refresh).not.toHaveBeenCalled();
  jest.advanceTimersByTime(60_000);
  expect(refresh).toHaveBeenCalledWith('GRACE', [main]);
});
