import { clearItems } from './plainStore';
import { clearProtectedItems } from './protectedStorage';
import { isPersonal } from './storedKeys';

/** Removes all items marked "person" in `storedKeys`, except those to keep. Never rejects. */
export async function clearPersonalItems(isKept: (key: string) => boolean = () => false) {
  await Promise.allSettled([
    clearItems(key => isPersonal('plain', key) && !isKept(key)),
    clearProtectedItems(key => isPersonal('protected', key) && !isKept(key)),
  ]);
}
