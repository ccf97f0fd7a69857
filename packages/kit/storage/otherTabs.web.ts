import { protectedPrefix } from './storedKeys';

/**
 * Calls the listener when another tab of this website has changed a protected item. There is no key
 * if it has cleared the whole storage.
 */
export function onProtectedItemChange(listener: (key?: string) => void) {
  window.addEventListener('storage', ({ key }) => {
    if (key === null) listener();
    else if (key.startsWith(protectedPrefix)) listener(key.slice(protectedPrefix.length));
  });
}
