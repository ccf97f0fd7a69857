import debug from 'debug';

import { clearAll, readItem, removeItem, writeItem } from './plainStore';
import type { StoredKey } from './storedKeys';

const log = debug('umo:kit:storage:index');

/**
 * Texts that the device keeps between runs: settings, dates, flags ("true"), records as JSON. Their
 * keys are listed in `storedKeys`. Nothing here ever throws; a failed read gives null. Tokens and
 * other secrets go to `protectedStorage`.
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
