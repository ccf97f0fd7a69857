import AsyncStorage from '@react-native-async-storage/async-storage';
import { AppRegistry, type RootTag, Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { hostPlatform } from '~/kit/host';

import { Dev } from './Dev';
import { devModules } from './devModules';

/** The view in which the menu runs: a browser has it in its page, a phone hands its handle over. */
const rootTag = hostPlatform === 'web' ? document.body : 7;
const openMenu = () => show(<Dev rootTag={rootTag as unknown as RootTag} />);

test('a row starts its root in the place of the menu, with the properties of that row', async () => {
  const run = jest.spyOn(AppRegistry, 'runApplication').mockImplementation(() => {});
  AppRegistry.registerComponent('AccountMenu', () => Text);
  if (hostPlatform === 'web') document.body.id = 'root';
  await openMenu();

  await press(screen.getByText('Unauth AccountMenu'));
  await press(screen.getByText('Auth AccountMenu'));

  const appKey = 'CHURCH';
  expect(run.mock.calls).toEqual([
    ['AccountMenu', { rootTag, initialProps: { appKey } }],
    [
      'AccountMenu',
      { rootTag, initialProps: { appKey, accessToken: expect.stringMatching('Bearer') } },
    ],
  ]);
  run.mockRestore();
});

test('a row without a registered root says so, and the menu stays', async () => {
  await openMenu();
  expect(devModules).toHaveLength(17);

  await press(screen.getByText('Giving'));

  expect(screen.getByRole('alert')).toBeTruthy();
  expect(screen.getByText('Module Commands')).toBeTruthy();
});

test('the storage is emptied, and the console says so when it is done', async () => {
  const log = jest.spyOn(console, 'log').mockImplementation(() => {});
  await AsyncStorage.setItem('environment', 'stage');
  await openMenu();

  await press(screen.getByText('Clear Storage'));

  await waitFor(() => expect(log).toHaveBeenCalledWith('Storage cleared.'));
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
  log.mockRestore();
});
