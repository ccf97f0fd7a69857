import AsyncStorage from '@react-native-async-storage/async-storage';

import { writeWithRoom } from '~/kit/storage/writeWithRoom';

/**
 * Texts on the device, of which the least recently used go once there are too many. Each lies under
 * "namespace:key", and the order of their use, oldest first, under "namespace:_lru".
 */
export function createLruStore(namespace: string, limit = 50) {
  const prefix = `${namespace}:`;
  const orderName = `${prefix}_lru`;

  let keys: string[] = [];
  let loading: Promise<void> | undefined;

  const storedNames = async () =>
    (await AsyncStorage.getAllKeys()).filter(name => name.startsWith(prefix));

  async function loadOrder() {
    const stored = new Set((await storedNames()).map(name => name.slice(prefix.length)));
    stored.delete('_lru');
    const order: string[] = JSON.parse((await AsyncStorage.getItem(orderName)) ?? '[]');
    const known = order.filter(key => stored.delete(key));
    // another page of the same browser may have stored some that this order lacks
    keys = [...stored, ...known];
  }

  const load = () => (loading ??= loadOrder().catch(() => {}));

  async function markUsed(key: string) {
    await load();
    keys = [...keys.filter(other => other !== key), key];
    while (keys.length > limit) await remove(keys[0]);
    await AsyncStorage.setItem(orderName, JSON.stringify(keys));
  }

  async function get(key: string): Promise<string | undefined> {
    const text = await AsyncStorage.getItem(prefix + key);
    if (text) markUsed(key).catch(() => {}); // nobody waits for the bookkeeping
    return text ?? undefined;
  }

  async function set(key: string, text: string) {
    await writeWithRoom(() => AsyncStorage.setItem(prefix + key, text));
    await markUsed(key);
  }

  async function remove(key: string) {
    await load();
    keys = keys.filter(other => other !== key);
    await AsyncStorage.removeItem(prefix + key);
  }

  async function dropOldest() {
    await load();
    if (!keys.length) return false;
    await remove(keys[0]);
    return true;
  }

  async function clear() {
    await load();
    keys = [];
    await AsyncStorage.multiRemove(await storedNames());
  }

  return { get, set, remove, dropOldest, clear };
}
