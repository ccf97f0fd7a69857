import debug from 'debug';

import { clearAll, readItem, removeItem, writeItem } from './plainStore';
import type { StoredKey } from './storedKeys';

const log = debug('umo:kit:storage:index');

/**
 * Strings that stay on the device after the app closes: settings, dates, flags ("true"), or JSON.
 * Their keys are listed in `storedKeys`. These functions never throw, and a failed read returns
 * null. For tokens and other secrets use `protectedStorage`.
 */

export async function clearStoredItems() {
  await clearAll().catch(() => {});
  log('Cache cleared');
}

export async function getStoredItem(key: StoredKey): Promise<string | null> {
  try {
    return await readItem(key);
  } catch (error) {
    log(error);
    return null;
  }
}

export async function setStoredItem(key: StoredKey, value: string) {
  await writeItem(key, value).catch(log);
}

export async function removeStoredItem(key: StoredKey) {
  await removeItem(key).catch(log);
}

export default { clearStoredItems, getStoredItem, setStoredItem, removeStoredItem };
