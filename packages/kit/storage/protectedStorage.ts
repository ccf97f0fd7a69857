import AsyncStorage from '@react-native-async-storage/async-storage';
import debug from 'debug';
import { Platform } from 'react-native';

import { deleteItemAsync, getItemAsync, setItemAsync } from './secureStore';
import type { ProtectedKey, StoredKey } from './storedKeys';
import { writeWithRoom } from './writeWithRoom';

const log = debug('umo:kit:storage:protectedStorage');

/**
 * Tokens and other secrets, in the encrypted store of the device. Their keys are listed in
 * `storedKeys`. These functions never throw. The store can't list its keys, so we keep a list of
 * them in it as well.
 */

const keyListKey = 'protected_item_names';

/** The store accepts only letters, digits, "_", "-" and "." in a key. */
const storeKey = (key: string) =>
  key.replace(/[^\w-]/g, character => `.${character.charCodeAt(0).toString(16)}.`);

async function readKeys(): Promise<string[]> {
  const keys = await getItemAsync(keyListKey);
  try {
    return JSON.parse(keys ?? '[]');
  } catch {
    return []; // users must still be able to sign in when the list is damaged
  }
}

/** On a full device this removes cached responses, which browsers keep in the same storage. */
const write = (key: string, value: string) => writeWithRoom(value, () => setItemAsync(key, value));

const writeKeys = (keys: string[]) => write(keyListKey, JSON.stringify(keys));

/** Changes run one after another, because each reads the list of keys and writes it back. */
let lastChange: Promise<void> = Promise.resolve();

const withLock = (action: () => Promise<void>) => (lastChange = lastChange.then(action).catch(log));

/**
 * The store sometimes fails once. Without this, a lost token would sign the user out, and one that is not
 * removed would sign them in again.
 */
const tryTwice = <Result>(access: () => Promise<Result>) => access().catch(access);

export async function getProtectedItem(key: ProtectedKey): Promise<string | null> {
  try {
    await lastChange;
    return await tryTwice(() => getItemAsync(storeKey(key)));
  } catch (error) {
    log(error);
    return null;
  }
}

export const setProtectedItem = (key: ProtectedKey, value: string) =>
  withLock(() =>
    tryTwice(async () => {
      const keys = await readKeys();
      // update the list first: a secret that is missing in it could never be cleared
      if (!keys.includes(key)) await writeKeys([...keys, key]);
      await write(storeKey(key), value);
    }),
  );

async function removeItems(choose: (keys: string[]) => string[]) {
  let existed = false;
  await withLock(async () => {
    const keys = await tryTwice(readKeys);
    const chosen = choose(keys);
    existed = chosen.some(key => keys.includes(key));
    const removals = await Promise.allSettled(
      chosen.map(key => tryTwice(() => deleteItemAsync(storeKey(key)))),
    );
    const removed = chosen.filter((_, index) => removals[index].status === 'fulfilled');
    if (existed) await writeKeys(keys.filter(key => !removed.includes(key)));
  });
  return existed;
}

export const removeProtectedItem = async (key: ProtectedKey) =>
  void (await removeItems(() => [key]));

/**
 * On iPhones this store outlives the app: after a new installation it still has the tokens of the last
 * user. The plain storage is empty then, and this writes to it so that it never is again.
 */
async function clearAfterInstallation() {
  // a locked phone may refuse to list the keys, which rejects here and clears nothing
  if (Platform.OS !== 'ios' || (await AsyncStorage.getAllKeys()).length) return;
  const keys = await readKeys();
  await Promise.all([...keys.map(storeKey), keyListKey].map(key => deleteItemAsync(key)));
  await AsyncStorage.setItem('is_installed' satisfies StoredKey, 'true');
}

void withLock(clearAfterInstallation);

/** Removes all secrets, or only the selected ones. Resolves with whether there were any. */
export const clearProtectedItems = (shouldRemove: (key: string) => boolean = () => true) =>
  removeItems(keys => keys.filter(shouldRemove));
