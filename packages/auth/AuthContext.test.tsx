import { Text } from 'react-native';

import { act, screen, show } from '#test';

import { AuthContextProvider, useAuth } from './AuthContext';

jest.mock('./fetchAuthProviders', () => ({
  getStoredAuthProviders: async () => undefined,
  fetchAuthProviders: () => new Promise(() => {}),
}));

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
