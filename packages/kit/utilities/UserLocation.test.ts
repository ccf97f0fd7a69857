/*
 * Runs the location functions against a fake `expo-location` that answers from `mockSystem`. Each
 * case sets the permission before and after the question, then reads it, asks for it and gets the
 * position.
 */
import { Linking } from 'react-native';

import { getLocationPermission, getUserLocation, requestLocationPermission } from './UserLocation';

const undetermined = { status: 'undetermined', canAskAgain: true };
const granted = { status: 'granted', canAskAgain: true };
const refused = { status: 'denied', canAskAgain: true };
const refusedForGood = { status: 'denied', canAskAgain: false };

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`.
 */
const mockSystem = { before: undetermined, after: granted, position: jest.fn() };
jest.mock('expo-location', () => ({
  Accuracy: { High: 4 },
  getForegroundPermissionsAsync: async () => mockSystem.before,
  requestForegroundPermissionsAsync: async () => mockSystem.after,
  getCurrentPositionAsync: () => mockSystem.position(),
}));

const openSettings = jest.fn(async () => {});
Linking.openSettings = openSettings;

beforeEach(() => {
  openSettings.mockClear();
  // The extra `speed` proves that only latitude and longitude are passed on.
  mockSystem.position.mockResolvedValue({ coords: { latitude: 40, longitude: -105, speed: 0 } });
});

test.each([
  ['allows it', undetermined, granted, 'granted', 0],
  ['refuses', undetermined, refused, 'denied', 0],
  ['refuses on a phone that never asks twice', undetermined, refusedForGood, 'blocked', 0],
  [
    'refused before, on a phone that never asks twice',
    refusedForGood,
    refusedForGood,
    'blocked',
    1,
  ],
])('tells when the user %s', async (_, before, after, answer, visitsToSettings) => {
  Object.assign(mockSystem, { before, after });
  // Both undetermined and denied are read as "blocked".
  await expect(getLocationPermission()).resolves.toBe('blocked');
  await expect(requestLocationPermission()).resolves.toBe(answer);
  // Counted before `getUserLocation`, which asks again and would open the settings a second time
  // in the last case.
  expect(openSettings).toHaveBeenCalledTimes(visitsToSettings);

  if (answer === 'granted')
    await expect(getUserLocation()).resolves.toEqual({ latitude: 40, longitude: -105 });
  else await expect(getUserLocation()).rejects.toThrow('Location permission blocked');
});

test('rejects after a timeout if the phone finds no position', async () => {
  jest.useFakeTimers();
  Object.assign(mockSystem, { before: granted });
  // Never settles, so only the timeout can end the request.
  mockSystem.position.mockReturnValue(new Promise(() => {}));
  // Attached before the clock moves, so that the rejection is handled when it comes.
  const failure = expect(getUserLocation()).rejects.toThrow('timed out');
  await jest.advanceTimersByTimeAsync(15_000);
  await failure;
  jest.useRealTimers();
});
