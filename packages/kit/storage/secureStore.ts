import * as SecureStore from 'expo-secure-store';

export { deleteItemAsync, getItemAsync } from 'expo-secure-store';

/**
 * On iPhones, items are by default closed while the phone is locked. But a token can be renewed then
 * too, during a sermon, and losing the new one signs the user out.
 */
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const setItemAsync = (key: string, value: string) =>
  SecureStore.setItemAsync(key, value, options);
