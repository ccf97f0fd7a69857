import { clearStoredItems } from '.';
import { clearProtectedItems } from './protectedStorage';

/** Removes everything that Keld has stored on the device, including the tokens. */
export async function clearDevice() {
  await clearProtectedItems();
  await clearStoredItems();
}
