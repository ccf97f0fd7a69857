/*
 * Drives the developer menu through its buttons and checks what reaches `AppRegistry`, the screen
 * and the storage. The first test replaces `runApplication`, so no other root really starts and
 * the menu stays there for the second press.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { AppRegistry, type RootTag, Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { hostPlatform } from '~/kit/host';

import { Dev } from './Dev';
import { devModules } from './devModules';

/** The view that contains the menu: an element in browsers, a number on phones. */
const rootTag = hostPlatform === 'web' ? document.body : 7;
const openMenu = () => show(<Dev rootTag={rootTag as unknown as RootTag} />);

test('a row replaces the menu with its root and passes the sample properties', async () => {
  const run = jest.spyOn(AppRegistry, 'runApplication').mockImplementation(() => {});
  // The menu looks up the id among the registered roots before it starts one, so without this line
  // both presses would show the error instead.
  AppRegistry.registerComponent('AccountMenu', () => Text);
  if (hostPlatform === 'web') document.body.id = 'root';
  await openMenu();

  await press(screen.getByText('Unauth AccountMenu'));
  await press(screen.getByText('Auth AccountMenu'));

  const appKey = 'CHURCH';
  // Both rows start the same root and differ only in the properties: the second adds an access
  // token. The exact list also proves that each press starts one root.
  expect(run.mock.calls).toEqual([
    ['AccountMenu', { rootTag, initialProps: { appKey } }],
    [
      'AccountMenu',
      { rootTag, initialProps: { appKey, accessToken: expect.stringMatching('Bearer') } },
    ],
  ]);
  run.mockRestore();
});

test('a row whose root is not registered shows an error and keeps the menu', async () => {
  await openMenu();
  // Has to change whenever a row is added to the menu or removed from it.
  expect(devModules).toHaveLength(17);

  await press(screen.getByText('Giving'));

  // Nothing registers this root here, so the press must end in the alert, with the other rows
  // still there.
  expect(screen.getByRole('alert')).toBeTruthy();
  expect(screen.getByText('Module Commands')).toBeTruthy();
});

test('clears the storage and logs a message when it is done', async () => {
  const log = jest.spyOn(console, 'log').mockImplementation(() => {});
  // Puts a key into the storage first; otherwise the check for an empty storage would pass without
  // any clearing.
  await AsyncStorage.setItem('environment', 'stage');
  await openMenu();

  await press(screen.getByText('Clear Storage'));

  // The press doesn't wait for the storage. The message is logged after the clearing, so once it
  // appears the keys can be read.
  await waitFor(() => expect(log).toHaveBeenCalledWith('Storage cleared.'));
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
  log.mockRestore();
});
