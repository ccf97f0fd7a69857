/*
 * Tests the storage functions together: plain items, secrets, the clearing of both, and the writes
 * on a full device. Secrets go through `protectedStorage`, plain items through the module's index.
 * The stores and the registered caches live as long as this module, so a test can find what an
 * earlier one left and sets the values that it reads.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import * as storage from '.';
import { clearDevice } from './clearDevice';
import { clearPersonalItems } from './clearPersonalItems';
import * as protectedStorage from './protectedStorage';
import { registerCache, writeWithRoom } from './writeWithRoom';

// the encrypted store of phones doesn't exist in tests
const mockStore = new Map<string, string>();
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockStore.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockStore.set(key, value),
  deleteItemAsync: async (key: string) => void mockStore.delete(key),
}));

test('returns stored strings, and null when the device fails', async () => {
  await storage.setStoredItem('environment', 'prod');
  expect(await storage.getStoredItem('environment')).toBe('prod');
  expect(await storage.getStoredItem('emoji:history')).toBeNull();

  // Only one read fails. The next one returns "prod" again, which shows that the failure removed
  // nothing.
  jest.spyOn(AsyncStorage, 'getItem').mockRejectedValueOnce(new Error('disk'));
  expect(await storage.getStoredItem('environment')).toBeNull();
  expect(await storage.getStoredItem('environment')).toBe('prod');

  await storage.clearStoredItems();
  expect(await storage.getStoredItem('environment')).toBeNull();
});

test('clears all secrets, even when they were stored at the same time', async () => {
  const { clearProtectedItems, getProtectedItem, removeProtectedItem, setProtectedItem } =
    protectedStorage;
  // The store doesn't accept "*", and "." marks replaced characters, so both are rewritten: "*"
  // becomes ".2a." and "." becomes ".2e.". The two access tokens therefore stay apart.
  const keys = ['guest_token', 'access_token_*', 'access_token_.', 'refresh_token'] as const;
  const readAll = () => Promise.all(keys.map(key => getProtectedItem(key)));
  // Without the lock, these calls could all read the same list of keys and overwrite each other's
  // additions. A key lost that way would survive `clearProtectedItems` below.
  await Promise.all(keys.map(key => setProtectedItem(key, `secret of ${key}`)));
  await removeProtectedItem('refresh_token');

  expect(await readAll()).toEqual([
    'secret of guest_token',
    'secret of access_token_*',
    'secret of access_token_.',
    null,
  ]);
  // The quotes make this match the bare key only. A name with a prefix, such as
  // "protected:guest_token", is fine.
  expect(JSON.stringify(await AsyncStorage.getAllKeys())).not.toContain('"guest_token"');

  await clearProtectedItems();
  expect(await readAll()).toEqual([null, null, null, null]);
});

test('still stores secrets when the list of their keys is damaged', async () => {
  const { getProtectedItem, setProtectedItem } = protectedStorage;
  const { setItemAsync } = require('./secureStore') as typeof import('./secureStore');
  // "[" is not valid JSON, so `readKeys` falls back to an empty list, and the next write replaces
  // the damaged one.
  await setItemAsync('protected_item_names', '[');
  await setProtectedItem('guest_token', 'abc');
  expect(await getProtectedItem('guest_token')).toBe('abc');
});

test('clearDevice removes settings and secrets', async () => {
  await storage.setStoredItem('environment', 'prod');
  await protectedStorage.setProtectedItem('guest_token', 'abc');
  await clearDevice();
  expect(await storage.getStoredItem('environment')).toBeNull();
  expect(await protectedStorage.getProtectedItem('guest_token')).toBeNull();
});

test('keeps items that the next user stores during the sign-out of the last one', async () => {
  const key = 'last_add_phone_prompt_date';
  await storage.setStoredItem(key, 'of the last user');
  // Neither this removal nor the write after it is awaited, so they overlap. The removal may take
  // only the value that was there when it began.
  void clearPersonalItems();
  void storage.setStoredItem(key, 'of the next user');
  await clearPersonalItems(name => name === key);
  expect(await storage.getStoredItem(key)).toBe('of the next user');
});

test('on a full device, writing removes cached entries only where that makes enough room', async () => {
  let pages = 3;
  // Each page counts as one character. `dropOldest` takes one page away and resolves with false
  // once there are none.
  registerCache({ dropOldest: async () => pages > 0 && pages-- > 0, getLength: async () => pages });
  // Makes a write that fails with the given reason while more than `room` pages are left.
  const fillTo = (room: number, reason: string) => async () => {
    if (pages > room) throw new Error(reason);
  };

  // Three pages are too many, so one is dropped and the second attempt succeeds.
  await writeWithRoom('x', fillTo(2, 'QuotaExceededError'));
  expect(pages).toBe(2);
  // This reason has nothing to do with space, so the error is passed on at once and no page is
  // lost.
  await expect(writeWithRoom('x', fillTo(0, 'The disk is broken'))).rejects.toThrow('broken');
  // Three characters can't fit into the two pages that are left, so nothing is dropped in vain.
  await expect(writeWithRoom('xxx', fillTo(0, 'QuotaExceededError'))).rejects.toThrow('Quota');
  expect(pages).toBe(2);
  // No number of pages satisfies this write. Both are dropped, then the empty cache ends the loop
  // with the error.
  await expect(writeWithRoom('x', fillTo(-1, 'database or disk is full'))).rejects.toThrow('full');
  expect(pages).toBe(0);
});
