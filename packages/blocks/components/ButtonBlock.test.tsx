/*
 * Presses `ButtonBlock` inside a fake shell and page, and records where each press ends up:
 * `events` holds what reaches the shell, `actions` what reaches the page. The extra texts in
 * `Page` are switches with which a test signs the user in or starts and ends a reload.
 */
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
  // The array is imported and shared with the fake page, so it is emptied in place.
  actions.length = 0;
});

function Page() {
  const [token, setToken] = useState<string>();
  const [isBlockPageFetching, setFetching] = useState(false);
  const tokens = { ...defaultShellData.tokens, user: token };
  const dispatchEvent = (event: ShellEvent) => void events.push(event);
  return (
    <ShellContextProvider shellData={{ ...defaultShellData, tokens, dispatchEvent }}>
      <Text onPress={() => setToken('token')}>Signed in</Text>
      <Text onPress={() => setFetching(true)}>Reload</Text>
      <Text onPress={() => setFetching(false)}>Reloaded</Text>
      <FakePage isBlockPageFetching={isBlockPageFetching}>
        <ButtonBlock title="Sign in" action={{ handler: 'auth', appKey: undefined }} />
        <ButtonBlock title="Other" action={{ handler: 'auth' }} />
      </FakePage>
    </ShellContextProvider>
  );
}

const isBusy = () => Boolean(screen.queryByRole('button', { busy: true }));

// The key counts even though its value is undefined: the first button sends a shell event, while
// the second passes its action to the page.
test('starts the sign-in if the action has an `appKey` field', async () => {
  await show(<Page />);
  for (const name of ['Sign in', 'Other']) {
    // The outer `act` also waits for the asynchronous work that a press starts.
    await act(async () => void (await press(screen.getByRole('button', { name }))));
  }
  expect(events).toEqual([{ type: 'AUTHENTICATE_USER', openInNewTab: true }]);
  expect(actions).toEqual([{ handler: 'auth' }]);
});

// A reload alone shows no loader. It appears once a user token arrives during the reload, and goes
// when the fetching ends.
test('shows a loader while the page reloads after the sign-in', async () => {
  await show(<Page />);
  await press(screen.getByText('Reload'));
  expect(isBusy()).toBe(false);
  await press(screen.getByText('Signed in'));
  expect(isBusy()).toBe(true);
  await press(screen.getByText('Reloaded'));
  expect(isBusy()).toBe(false);
});
