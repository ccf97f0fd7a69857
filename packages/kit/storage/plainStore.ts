import AsyncStorage from '@react-native-async-storage/async-storage';

import { isPersonal, type StoredKey } from './storedKeys';
import { writeWithRoom } from './writeWithRoom';

/**
 * The device's unencrypted storage. These functions reject when the device fails. Most code should
 * use `getStoredItem` and the other functions of `index.ts`, which never reject.
 */

let lastClearing: Promise<void> = Promise.resolve();

/** Returns a new promise after each clearing of the storage, so that callers can detect one. */
export const getLastClearing = () => lastClearing;

/**
 * Reads and writes wait until a clearing has finished. Otherwise the next user could read items of
 * the last one, or lose their own.
 */
function startClearing(clearing: Promise<void>) {
  lastClearing = clearing.catch(() => {});
  return clearing;
}

export async function readItem(key: StoredKey): Promise<string | null> {
  const clearing = lastClearing;
  await clearing;
  const text = await AsyncStorage.getItem(key);
  const belongsToLastUser = clearing !== lastClearing && isPersonal('plain', key);
  return belongsToLastUser ? null : (text ?? null);
}

export async function writeItem(key: StoredKey, text: string) {
  await lastClearing;
  await writeWithRoom(text, () => AsyncStorage.setItem(key, text));
}

export async function removeItem(key: StoredKey) {
  await lastClearing;
  await AsyncStorage.removeItem(key);
}

export async function listKeys(): Promise<readonly string[]> {
  await lastClearing;
  return AsyncStorage.getAllKeys();
}

/** Removes all items, including those of other libraries. */
export const clearAll = () => startClearing(AsyncStorage.clear());

export const clearItems = (shouldRemove: (key: string) => boolean) =>
  startClearing(
    AsyncStorage.getAllKeys().then(keys => AsyncStorage.multiRemove(keys.filter(shouldRemove))),
  );
