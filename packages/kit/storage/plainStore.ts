import AsyncStorage from '@react-native-async-storage/async-storage';

import { isPersonal, type StoredKey } from './storedKeys';
import { writeWithRoom } from './writeWithRoom';

/**
 * The device's plain storage. Rejects when the device fails; most callers want `getStoredItem` and
 * its siblings, which never do.
 */

let lastClearing: Promise<void> = Promise.resolve();

/** A new promise each time the storage is cleared, also when only a user's own items are. */
export const getLastClearing = () => lastClearing;

/** Reads and writes wait for a clearing, so that the next user neither sees nor loses anything by it. */
function startClearing(clearing: Promise<void>) {
  lastClearing = clearing.catch(() => {});
  return clearing;
}

export async function readItem(key: StoredKey): Promise<string | null> {
  const clearing = lastClearing;
  await clearing;
  const text = await AsyncStorage.getItem(key);
  const isOfFormerUser = clearing !== lastClearing && isPersonal('plain', key);
  return isOfFormerUser ? null : (text ?? null);
}

export async function writeItem(key: StoredKey, text: string) {
  await lastClearing;
  await writeWithRoom(() => AsyncStorage.setItem(key, text));
}

export async function removeItem(key: StoredKey) {
  await lastClearing;
  await AsyncStorage.removeItem(key);
}

export async function listKeys(): Promise<readonly string[]> {
  await lastClearing;
  return AsyncStorage.getAllKeys();
}

/** Removes everything, whatever wrote it. */
export const clearAll = () => startClearing(AsyncStorage.clear());

export const clearItems = (isMeant: (key: string) => boolean) =>
  startClearing(
    AsyncStorage.getAllKeys().then(keys => AsyncStorage.multiRemove(keys.filter(isMeant))),
  );
