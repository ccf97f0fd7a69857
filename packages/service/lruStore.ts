import {
  getLastClearing,
  listKeys,
  readItem,
  removeItem,
  writeItem,
} from '~/kit/storage/plainStore';

/**
 * Stores texts on the device, and removes the least recently used ones when there are more than
 * `limit`. Their storage keys are "namespace:key". The item "namespace:_lru" lists the keys in the
 * order of their last use, oldest first.
 */
export function createLruStore(
  namespace: 'apps' | 'downloader' | 'searchApp' | 'TrackMediaProgress',
  limit = 50,
) {
  const nameOf = (key: string) => `${namespace}:${key}` as const;
  const orderName = nameOf('_lru');

  let keys: string[] = [];
  let loading: Promise<void> | undefined;
  let loadedAfter: unknown;

  async function loadOrder() {
    const prefix = nameOf('');
    const names = (await listKeys()).filter(name => name.startsWith(prefix));
    const stored = new Set(names.map(name => name.slice(prefix.length)));
    stored.delete('_lru');
    const order: string[] = JSON.parse((await readItem(orderName)) ?? '[]');
    const known = order.filter(key => stored.delete(key));
    // another browser tab may have stored texts that are missing in this list
    keys = [...stored, ...known];
  }

  /** Loads the order once, and again after the storage was cleared. */
  function load() {
    if (loadedAfter !== getLastClearing()) loading = undefined;
    loadedAfter = getLastClearing();
    return (loading ??= loadOrder().catch(() => {}));
  }

  async function markUsed(key: string) {
    await load();
    keys = [...keys.filter(other => other !== key), key];
    while (keys.length > limit) await remove(keys[0]);
    await writeItem(orderName, JSON.stringify(keys));
  }

  async function get(key: string): Promise<string | undefined> {
    const text = await readItem(nameOf(key));
    if (text) markUsed(key).catch(() => {}); // an error affects only the order
    return text ?? undefined;
  }

  async function set(key: string, text: string) {
    await writeItem(nameOf(key), text);
    await markUsed(key);
  }

  async function remove(key: string) {
    await load();
    keys = keys.filter(other => other !== key);
    await removeItem(nameOf(key));
  }

  /** All keys. This doesn't mark them as used. */
  async function list(): Promise<readonly string[]> {
    await load();
    return keys;
  }

  async function dropOldest() {
    await load();
    if (!keys.length) return false;
    await remove(keys[0]);
    return true;
  }

  async function getLength() {
    await load();
    const texts = await Promise.all(keys.map(key => readItem(nameOf(key))));
    return texts.reduce((sum, text) => sum + (text?.length ?? 0), 0);
  }

  return { get, set, remove, list, dropOldest, getLength };
}
