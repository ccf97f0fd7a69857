/*
 * Puts a device into the state of a kiosk that is set up, so that a test can start from there.
 * Plain values go to the general storage and the two tokens to the protected one, while a map in
 * memory replaces the secure store. The device is cleared before each test, so each test stores
 * its own kiosk.
 */
import { setStoredItem } from '~/kit/storage';
import { clearDevice } from '~/kit/storage/clearDevice';
import { setProtectedItem } from '~/kit/storage/protectedStorage';

/**
 * Jest lifts `jest.mock` above the imports, and its factory may only use outer variables whose
 * names start with `mock`.
 */
const mockSecrets = new Map<string, string>();
jest.mock('~/kit/storage/secureStore', () => ({
  getItemAsync: async (key: string) => mockSecrets.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockSecrets.set(key, value),
  deleteItemAsync: async (key: string) => void mockSecrets.delete(key),
}));

export const hour = 3_600_000;

export const config = {
  kiosk_type: 'kiosk-config',
  kiosk_config: { id: 'lobby', title: 'Lobby' },
};
export const station = {
  kiosk_type: 'checkin_station',
  checkin_station: { id: 'door', title: 'Door', domain: 'station.test', require_pin: true },
};

/** Makes the device a kiosk of "CHURCH" that is set up. Import this file before the app's modules. */
export async function storeKiosk(selectedKiosk: object, tokenEndsIn = 2 * hour) {
  // A negative `tokenEndsIn` gives a token that has expired: with `-hour` it ended an hour ago.
  const expiresAt = new Date(Date.now() + tokenEndsIn).toISOString();
  await setStoredItem('check_in_app_key', 'CHURCH');
  await setStoredItem('check_in_device_id', 'device');
  await setStoredItem('assigned-kiosk', JSON.stringify(selectedKiosk));
  await setStoredItem('check_in_access_token_expires_at', expiresAt);
  await setProtectedItem('check_in_access_token', 'token');
  await setProtectedItem('check_in_refresh_token', 'refresh');
}

/** What the check-in service answers. */
export const unlockCodes = (...codes: string[]) => ({
  _embedded: { 'unlock-codes': codes.map(unlock_code => ({ unlock_code })) },
});

beforeEach(clearDevice);
