/*
 * Runs the protected items of a phone against a map that stands for the encrypted store. The tests
 * check the options of a write, a removal that fails once, and what is left when the module loads
 * again. They share the map, so each one first stores the token that it needs.
 */
import type AsyncStorage from '@react-native-async-storage/async-storage';
import { deleteItemAsync, setItemAsync } from 'expo-secure-store';
import { Platform } from 'react-native';

import { clearProtectedItems, setProtectedItem } from './protectedStorage';

const mockStore = new Map<string, string>();
jest.mock('expo-secure-store', () => ({
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 'after the first unlock',
  getItemAsync: async (key: string) => mockStore.get(key) ?? null,
  setItemAsync: jest.fn(async (key: string, value: string) => void mockStore.set(key, value)),
  deleteItemAsync: jest.fn(async (key: string) => void mockStore.delete(key)),
}));

test('secrets can be written while an iPhone is locked', async () => {
  await setProtectedItem('refresh_token', 'new');
  expect(setItemAsync).toHaveBeenLastCalledWith('refresh_token', 'new', {
    keychainAccessible: 'after the first unlock',
  });
});

test('secrets are removed although the store fails once', async () => {
  await setProtectedItem('refresh_token', 'old');
  // Only the first removal rejects. `tryTwice` then calls the mock again, which deletes the token.
  jest.mocked(deleteItemAsync).mockRejectedValueOnce(new Error('busy'));
  expect(await clearProtectedItems()).toBe(true);
  expect(mockStore.has('refresh_token')).toBe(false);
});

test.each([
  ['a new installation of the app', Platform.OS !== 'ios', async () => []],
  ['a restart', true, async () => ['environment']],
  ['a start while the phone is locked', true, () => Promise.reject(new Error('locked'))],
])('after %s, the last tokens are still there: %s', async (_, areKept, getAllKeys) => {
  await setProtectedItem('refresh_token', 'old');
  // The next `require` runs the module anew, including its clearing after an installation, while
  // the map keeps "old".
  jest.resetModules();
  const plainStorage: typeof AsyncStorage = require('@react-native-async-storage/async-storage');
  // Must come before `protectedStorage` is loaded, because on iOS that already asks for the keys.
  jest.spyOn(plainStorage, 'getAllKeys').mockImplementationOnce(getAllKeys);
  const { getProtectedItem } = require('./protectedStorage') as typeof import('./protectedStorage');
  expect(await getProtectedItem('refresh_token')).toBe(areKept ? 'old' : null);
});
