/** Drops a cache's oldest entry. False when it has none left. */
type DropOldest = () => Promise<boolean>;

const caches: DropOldest[] = [];

/** Offers what a cache keeps on the device as room for what people can't do without. */
export const registerCache = (dropOldest: DropOldest) => void caches.push(dropOldest);

/** Browsers say "QuotaExceededError", Android "disk is full", iOS "no space left" or "out of space". */
const saysFull = (error: unknown) => /quota|is full|(no|out of) space/i.test(String(error));

/** Browsers give about 5 MB to everything, tokens included: when it is full, caches give way. */
export async function writeWithRoom(write: () => Promise<void>) {
  for (;;) {
    try {
      return await write();
    } catch (error) {
      const dropped = saysFull(error) && (await Promise.all(caches.map(drop => drop())));
      if (!dropped || !dropped.includes(true)) throw error;
    }
  }
}
