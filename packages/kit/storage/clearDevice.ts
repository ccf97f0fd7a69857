import { clearStoredItems } from '.';
import { clearProtectedItems } from './protectedStorage';

/** Empties both stores: a device that is handed on must not keep the tokens of its last user. */
export async function clearDevice() {
  await clearProtectedItems();
  await clearStoredItems();
}
