interface Cache {
  /** Removes the oldest entry. Resolves with false when the cache is empty. */
  dropOldest(): Promise<boolean>;
  /** The number of characters in all entries. */
  getLength(): Promise<number>;
}

const caches: Cache[] = [];

/** Registers a cache whose entries may be removed when the device is full. */
export const registerCache = (cache: Cache) => void caches.push(cache);

/**
 * Browsers say "QuotaExceededError", Android "disk is full", iOS "no space left" or "out of space".
 */
const isStorageFull = (error: unknown) => /quota|is full|(no|out of) space/i.test(String(error));

/** Whether the caches are large enough to make room for a text. */
async function canMakeRoom(length: number) {
  const lengths = await Promise.all(caches.map(cache => cache.getLength()));
  return lengths.reduce((sum, one) => sum + one, 0) >= length;
}

/**
 * Runs the write of a text. When the device is full, this removes cached entries until the write
 * succeeds, unless the caches are too small for that. Browsers have only about 5 MB for everything,
 * including the tokens.
 */
export async function writeWithRoom(text: string, write: () => Promise<void>) {
  let isRoomPossible: boolean | undefined;
  for (;;) {
    try {
      return await write();
    } catch (error) {
      if (!isStorageFull(error)) throw error;
      isRoomPossible ??= await canMakeRoom(text.length);
      const dropped =
        isRoomPossible && (await Promise.all(caches.map(cache => cache.dropOldest())));
      if (!dropped || !dropped.includes(true)) throw error;
    }
  }
}
