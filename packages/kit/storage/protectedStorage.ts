import debug from 'debug';

import { deleteItemAsync, getItemAsync, setItemAsync } from './secureStore';
import type { ProtectedKey } from './storedKeys';
import { writeWithRoom } from './writeWithRoom';

const log = debug('umo:kit:storage:protectedStorage');

/**
 * Tokens and other secrets, in the device's protected store. Their keys are listed in `storedKeys`.
 * Nothing here ever throws. The protected store can't list its keys, so it also holds a list of them.
 */

const namesKey = 'protected_item_names';

/** The store takes only letters, digits, "_", "-" and ".". */
const storeKey = (key: string) =>
  key.replace(/[^\w-]/g, character => `.${character.charCodeAt(0).toString(16)}.`);

async function readNames(): Promise<string[]> {
  const names = await getItemAsync(namesKey);
  try {
    return JSON.parse(names ?? '[]');
  } catch {
    return []; // a damaged list must not keep anyone from signing in
  }
}

/** Browsers keep secrets and caches in the same store. */
const write = (name: string, value: string) => writeWithRoom(() => setItemAsync(name, value));

const writeNames = (names: string[]) => write(namesKey, JSON.stringify(names));

/** Changes run one after another: each of them reads the list of keys and writes it back. */
let lastChange: Promise<void> = Promise.resolve();

const change = (what: () => Promise<void>) => (lastChange = lastChange.then(what).catch(log));

export async function getProtectedItem(key: ProtectedKey): Promise<string | null> {
  try {
    await lastChange;
    return await getItemAsync(storeKey(key));
  } catch (error) {
    log(error);
    return null;
  }
}

export const setProtectedItem = (key: ProtectedKey, value: string) =>
  change(async () => {
    const names = await readNames();
    // the name goes first: a secret that can't be found again could never be cleared
    if (!names.includes(key)) await writeNames([...names, key]);
    await write(storeKey(key), value);
  });

async function removeItems(choose: (names: string[]) => string[]) {
  let wereThere = false;
  await change(async () => {
    const names = await readNames();
    const chosen = choose(names);
    wereThere = chosen.some(name => names.includes(name));
    const removals = await Promise.allSettled(chosen.map(name => deleteItemAsync(storeKey(name))));
    const gone = chosen.filter((_, index) => removals[index].status === 'fulfilled');
    if (wereThere) await writeNames(names.filter(name => !gone.includes(name)));
  });
  return wereThere;
}

export const removeProtectedItem = async (key: ProtectedKey) =>
  void (await removeItems(() => [key]));

/** Removes all secrets, or those that `isMeant` names, and tells whether there were any. */
export const clearProtectedItems = (isMeant: (key: string) => boolean = () => true) =>
  removeItems(names => names.filter(isMeant));
