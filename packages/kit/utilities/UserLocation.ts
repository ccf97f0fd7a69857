import debug from 'debug';
import { Linking } from 'react-native';

import { within } from './within';

const log = debug('umo:kit:utilities:UserLocation');

/** Inside a building, a phone may never find its position. */
const timeoutMs = 15_000;

/** Loaded on first use, because few pages need the location. */
const loadLocation = () => import('expo-location');

export type LocationPermission = 'granted' | 'denied' | 'blocked' | 'unavailable';

/** Reads the permission without asking the user. Never rejects. */
export async function getLocationPermission(): Promise<Exclude<LocationPermission, 'denied'>> {
  try {
    const { getForegroundPermissionsAsync } = await loadLocation();
    const { status } = await getForegroundPermissionsAsync();
    return status === 'granted' ? 'granted' : 'blocked';
  } catch (error) {
    log(error);
    return 'unavailable';
  }
}

/**
 * Asks the user for the permission. If the system doesn't allow asking again, opens the app's page
 * in the system settings. Never rejects.
 */
export async function requestLocationPermission(): Promise<LocationPermission> {
  try {
    const location = await loadLocation();
    const before = await location.getForegroundPermissionsAsync();
    const { status, canAskAgain } = await location.requestForegroundPermissionsAsync();
    if (status === 'granted') return 'granted';
    if (canAskAgain) return 'denied';
    // not right after the first refusal, because the user has just decided
    if (before.status === 'denied') await Linking.openSettings();
    return 'blocked';
  } catch (error) {
    log(error);
    return 'unavailable';
  }
}

/** The user's position. Asks for the permission if it is missing, and rejects without it. */
export async function getUserLocation() {
  try {
    const permission = await getLocationPermission();
    if (permission === 'unavailable') throw new Error('Location permission not granted');
    if (permission === 'blocked' && (await requestLocationPermission()) !== 'granted')
      throw new Error('Location permission blocked');
    const { Accuracy, getCurrentPositionAsync } = await loadLocation();
    const position = await within(timeoutMs, getCurrentPositionAsync({ accuracy: Accuracy.High }));
    if (!position) throw new Error('Location request timed out');
    const { latitude, longitude } = position.coords;
    return { latitude, longitude };
  } catch (error) {
    log(error);
    throw error;
  }
}
