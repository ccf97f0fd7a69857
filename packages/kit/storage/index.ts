import AsyncStorage from '@react-native-async-storage/async-storage';
import debug from 'debug';

import { writeWithRoom } from './writeWithRoom';

const log = debug('umo:kit:storage:index');

/**
 * Texts that the device keeps between runs: settings, dates, flags ("true"), records as JSON.
 * Nothing here ever throws; a failed read is an absent value. Tokens and other secrets go to
 * `protectedStorage`.
 */

export async function clearStoredItems() {
  await AsyncStorage.clear().catch(() => {});
  log('Cache cleared');
}

export async function getStoredItem(key: string): Promise<string | null> {
  try {
    return (await AsyncStorage.getItem(key)) ?? null;
  } catch (error) {
    log(error);
    return null;
  }
}

export async function setStoredItem(key: string, value: string) {
  await writeWithRoom(() => AsyncStorage.setItem(key, value)).catch(log);
}

export async function removeStoredItem(key: string) {
  await AsyncStorage.removeItem(key).catch(log);
}

export default { clearStoredItems, getStoredItem, setStoredItem, removeStoredItem };
