import { clearItems } from './plainStore';
import { clearProtectedItems } from './protectedStorage';
import { isPersonal } from './storedKeys';

/** Removes what `storedKeys` marks "person", except the keys that the caller keeps. Never rejects. */
export async function clearPersonalItems(isKept: (key: string) => boolean = () => false) {
  await Promise.allSettled([
    clearItems(key => isPersonal('plain', key) && !isKept(key)),
    clearProtectedItems(key => isPersonal('protected', key) && !isKept(key)),
  ]);
}
