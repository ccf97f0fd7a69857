import { protectedPrefix } from './storedKeys';

/**
 * Calls the listener when another tab of this website has changed a protected item. There is no key if
 * any of them may have changed: another tab has cleared the whole storage, or the Back button brings
 * back this page, which gets no events while another one is shown.
 */
export function onProtectedItemChange(listener: (key?: string) => void) {
  window.addEventListener('storage', ({ key }) => {
    if (key === null) listener();
    else if (key.startsWith(protectedPrefix)) listener(key.slice(protectedPrefix.length));
  });
  window.addEventListener('pageshow', ({ persisted }) => {
    if (persisted) listener();
  });
}
