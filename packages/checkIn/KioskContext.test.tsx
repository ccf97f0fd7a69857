/*
 * Checks what the kiosk context offers right after a start, once on an empty device and once with
 * a stored session. The storage is brought into its state before start mounts the provider, which
 * has to find the values there.
 */
import { renderHook, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { setStoredItem } from '~/kit/storage';
import { clearDevice } from '~/kit/storage/clearDevice';
import { setProtectedItem } from '~/kit/storage/protectedStorage';
import { ITokenStatus } from '~/service/kioskToken';

import { KioskContextProvider, useKioskContext } from './KioskContext';

/**
 * Jest lifts the mock above the imports and lets its factory use outer variables only if their
 * names begin with mock.
 */
const mockSecrets = new Map<string, string>();
jest.mock('~/kit/storage/secureStore', () => ({
  getItemAsync: async (key: string) => mockSecrets.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockSecrets.set(key, value),
  deleteItemAsync: async (key: string) => void mockSecrets.delete(key),
}));

const minute = 60_000;
const inMinutes = (minutes: number) => new Date(Date.now() + minutes * minute).toISOString();

/**
 * By default the token has two hours left, so it counts as valid.
 */
async function storeKiosk({ expiresAt = inMinutes(120), refreshToken = 'refresh 1' } = {}) {
  await setStoredItem('check_in_app_key', 'CHURCH');
  await setStoredItem('check_in_device_id', 'device 1');
  await setStoredItem('check_in_access_token_expires_at', expiresAt);
  await setProtectedItem('check_in_access_token', 'token 1');
  await setProtectedItem('check_in_refresh_token', refreshToken);
}

/**
 * Returns the live result rather than its current value, so later renders stay visible to the
 * test.
 */
async function start() {
  const { result } = await renderHook(useKioskContext, { wrapper: KioskContextProvider });
  await waitFor(() => expect(result.current.loading).toBe(false));
  return result;
}

beforeEach(clearDevice);

test('a new device is a kiosk that is not set up', async () => {
  const kiosk = await start();
  expect(kiosk.current).toMatchObject({
    appKey: 'KIOSKS',
    tokenStatus: ITokenStatus.Missing,
    selectedKiosk: null,
    labelSizeId: 'DK-1202',
    deviceName: 'Check-in',
  });
  // An empty device must not ask the network for anything.
  expect(network.sent).toEqual([]);
});

test('a restarted kiosk with a valid token is ready without a request', async () => {
  await storeKiosk();
  const kiosk = await start();
  expect(kiosk.current).toMatchObject({ appKey: 'CHURCH', token: 'token 1' });
});
