import AsyncStorage from '@react-native-async-storage/async-storage';

import * as storage from '.';
import { clearDevice } from './clearDevice';
import * as protectedStorage from './protectedStorage';
import { registerCache, writeWithRoom } from './writeWithRoom';

// phones keep secrets in their key store, which no test has
const mockStore = new Map<string, string>();
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockStore.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockStore.set(key, value),
  deleteItemAsync: async (key: string) => void mockStore.delete(key),
}));

test('texts come back, and a device that fails is as good as empty', async () => {
  await storage.setStoredItem('prompt', 'true');
  expect(await storage.getStoredItem('prompt')).toBe('true');
  expect(await storage.getStoredItem('never written')).toBeNull();

  const failure = jest.spyOn(AsyncStorage, 'getItem').mockRejectedValueOnce(new Error('disk'));
  expect(await storage.getStoredItem('prompt')).toBeNull();
  failure.mockRestore();

  await storage.clearStoredItems();
  expect(await storage.getStoredItem('prompt')).toBeNull();
});

test('secrets written side by side are all found again when they are cleared', async () => {
  const { clearProtectedItems, getProtectedItem, removeProtectedItem, setProtectedItem } =
    protectedStorage;
  const keys = ['guest_token', 'access_token:*', 'access_token.*', 'refresh token'];
  await Promise.all(keys.map(key => setProtectedItem(key, `secret of ${key}`)));
  await removeProtectedItem('refresh token');

  expect(await Promise.all(keys.map(getProtectedItem))).toEqual([
    'secret of guest_token',
    'secret of access_token:*',
    'secret of access_token.*',
    null,
  ]);
  expect(await storage.getStoredItem('guest_token')).toBeNull();

  await clearProtectedItems();
  expect(await Promise.all(keys.map(getProtectedItem))).toEqual([null, null, null, null]);
});

test('a damaged list of names keeps nobody from signing in', async () => {
  const { getProtectedItem, setProtectedItem } = protectedStorage;
  const { setItemAsync } = require('./secureStore') as typeof import('./secureStore');
  await setItemAsync('protected_item_names', '[');
  await setProtectedItem('guest_token', 'abc');
  expect(await getProtectedItem('guest_token')).toBe('abc');
});

test('a device that is cleared keeps neither settings nor secrets', async () => {
  await storage.setStoredItem('environment', 'prod');
  await protectedStorage.setProtectedItem('guest_token', 'abc');
  await clearDevice();
  expect(await storage.getStoredItem('environment')).toBeNull();
  expect(await protectedStorage.getProtectedItem('guest_token')).toBeNull();
});

test('caches give way on a full device, as long as they have something to drop', async () => {
  let pages = 3;
  registerCache(async () => pages > 0 && pages-- > 0);
  const fillTo = (room: number, reason: string) => async () => {
    if (pages > room) throw new Error(reason);
  };

  await writeWithRoom(fillTo(2, 'QuotaExceededError'));
  expect(pages).toBe(2);
  await expect(writeWithRoom(fillTo(0, 'The disk is broken'))).rejects.toThrow('broken');
  expect(pages).toBe(2);
  await expect(writeWithRoom(fillTo(-1, 'database or disk is full'))).rejects.toThrow('full');
  expect(pages).toBe(0);
});
