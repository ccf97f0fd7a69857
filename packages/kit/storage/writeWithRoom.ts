/** Removes the oldest entry of a cache. Resolves with false when the cache is empty. */
type DropOldest = () => Promise<boolean>;

const caches: DropOldest[] = [];

/** Registers a cache whose entries may be removed when the device is full. */
export const registerCache = (dropOldest: DropOldest) => void caches.push(dropOldest);

/**
 * Browsers say "QuotaExceededError", Android "disk is full", iOS "no space left" or "out of space".
 */
const isStorageFull = (error: unknown) => /quota|is full|(no|out of) space/i.test(String(error));

/**
 * Runs a write. When the device is full, it removes cached entries until the write succeeds.
 * Browsers have only about 5 MB for everything, including the tokens.
 */
export async function writeWithRoom(write: () => Promise<void>) {
  for (;;) {
    try {
      return await write();
    } catch (error) {
      const dropped = isStorageFull(error) && (await Promise.all(caches.map(drop => drop())));
      if (!dropped || !dropped.includes(true)) throw error;
    }
  }
}
