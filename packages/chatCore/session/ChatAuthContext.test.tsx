/*
 * Renders the chat's session and its boundary inside a made-up church, and checks what people see
 * for different user tokens. `Church` holds the token in state and passes it down as shell data,
 * so a press on "Renew" reaches the chat like a renewal by the shell. Requests are looked up in
 * the fake network.
 */
import { type ReactNode, useState } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';

import { act, press, screen, show } from '#test';

import { network } from '#test/fakeNetwork';
import { fakeToken } from '#test/fakeToken';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { ChatAuthBoundary } from '../navigation/ChatAuthBoundary';
import chatStore from '../store/chatStore';
import { ChatSession } from './ChatAuthContext';

// Jest moves this call above the imports. The factory may use `mockSignIn` because its name starts
// with "mock", and reads it only on rendering, when the constant is set.
jest.mock('~/auth/AuthScreen', () => ({ AuthScreen: () => mockSignIn }));
const mockSignIn = <Text>Sign in</Text>;

/**
 * `exp` is in seconds, so the milliseconds of `Date.now()` are divided by 1000.
 */
const tokenFor = (appKey: string, seconds: number) =>
  fakeToken({ exp: Date.now() / 1000 + seconds, apps: { [appKey]: {} } });

/** A church with a chat. A press on "Renew" replaces the user's token with a new one. */
function Church({ token, children }: { token?: string; children: ReactNode }) {
  const [user, setUser] = useState(token);
  const features = [{ name: 'messages', enabled: true }];
  return (
    <ShellContextProvider
      shellData={{
        ...defaultShellData,
        app: { ...defaultShellData.app, appKey: 'CHURCH', features },
        tokens: { guest: '', user, accessTokens: {} },
        dispatchEvent() {},
      }}>
      <Text onPress={() => setUser(tokenFor('CHURCH', 3600))}>Renew</Text>
      <Provider store={chatStore}>{children}</Provider>
    </ShellContextProvider>
  );
}

const openChat = (token?: string) =>
  show(
    <Church token={token}>
      <ChatSession>
        <ChatAuthBoundary>
          <Text>Conversation</Text>
        </ChatAuthBoundary>
      </ChatSession>
    </Church>,
  );

test.each([
  ['nobody is signed in', undefined],
  ['the token is only for another church', tokenFor('OTHER', 3600)],
])('the chat asks for a sign-in if %s', async (_, token) => {
  await openChat(token);
  screen.getByText('Sign in');
});

test('the service decides whether a token still counts, and the chat connects again with a new one', async () => {
  jest.useFakeTimers();
  await openChat(tokenFor('CHURCH', 60));
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  expect(screen.queryByText('Sign in')).toBeNull();
  screen.getByText('Retry');
  expect(network.sent.map(({ url }) => url)).toEqual([expect.stringMatching(/chat-sessions/)]);

  // "Retry" is not pressed: the new token alone has to cause the second request.
  await press(screen.getByText('Renew'));
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(network.sent).toHaveLength(2);
  jest.useRealTimers();
});
