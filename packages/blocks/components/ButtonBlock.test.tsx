import { useState } from 'react';
import { Text } from 'react-native';

import { act, press, screen, show } from '#test';

import { actions, FakePage } from '#test/fakePage';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData, type ShellEvent } from '~/kit/ShellData';

import { ButtonBlock } from './ButtonBlock';

let events: ShellEvent[];
beforeEach(() => {
  events = [];
  actions.length = 0;
});

function Page({ user }: { user?: string }) {
  const [token, setToken] = useState(user);
  const tokens = { ...defaultShellData.tokens, user: token };
  const dispatchEvent = (event: ShellEvent) => void events.push(event);
  return (
    <ShellContextProvider shellData={{ ...defaultShellData, tokens, dispatchEvent }}>
      <Text onPress={() => setToken('token')}>Signed in</Text>
      <Text onPress={() => setToken('renewed')}>Renewed</Text>
      <FakePage>
        <ButtonBlock title="Sign in" action={{ handler: 'auth', appKey: undefined }} />
        <ButtonBlock title="Other" action={{ handler: 'auth' }} />
      </FakePage>
    </ShellContextProvider>
  );
}

const isBusy = () => Boolean(screen.queryByRole('button', { busy: true }));

test('starts the sign-in if the action has an `appKey` field', async () => {
  await show(<Page />);
  for (const name of ['Sign in', 'Other']) {
    await act(async () => void (await press(screen.getByRole('button', { name }))));
  }
  expect(events).toEqual([{ type: 'AUTHENTICATE_USER', openInNewTab: true }]);
  expect(actions).toEqual([{ handler: 'auth' }]);
});

test('shows a loader after the sign-in, for five seconds at most', async () => {
  jest.useFakeTimers();
  await show(<Page />);
  await press(screen.getByText('Signed in'));
  expect(isBusy()).toBe(true);
  await act(async () => jest.advanceTimersByTime(5000));
  expect(isBusy()).toBe(false);
  await press(screen.getByText('Renewed'));
  expect(isBusy()).toBe(false);
  jest.useRealTimers();
});

test('shows no loader if the user is already signed in', async () => {
  await show(<Page user="token" />);
  expect(isBusy()).toBe(false);
});
