import debug from 'debug';
import { Linking } from 'react-native';

import { within } from './within';

const log = debug('umo:kit:utilities:UserLocation');

/** A phone deep inside a building may never find out where it is. */
const patienceMs = 15_000;

/** Few pages ever ask where somebody is. */
const loadLocation = () => import('expo-location');

export type LocationPermission = 'granted' | 'denied' | 'blocked' | 'unavailable';

/** Whether we may know where the user is, without asking. Never rejects. */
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
 * Asks the user. Where the system lets us ask no more, it opens the app's page in the system's
 * settings instead. Never rejects.
 */
export async function requestLocationPermission(): Promise<LocationPermission> {
  try {
    const location = await loadLocation();
    const before = await location.getForegroundPermissionsAsync();
    const { status, canAskAgain } = await location.requestForegroundPermissionsAsync();
    if (status === 'granted') return 'granted';
    if (canAskAgain) return 'denied';
    // whoever has just refused for the first time doesn't want to be sent to the settings
    if (before.status === 'denied') await Linking.openSettings();
    return 'blocked';
  } catch (error) {
    log(error);
    return 'unavailable';
  }
}

/** Where the user is. Asks for the permission when it is missing, and rejects without it. */
export async function getUserLocation() {
  try {
    const permission = await getLocationPermission();
    if (permission === 'unavailable') throw new Error('Location permission not granted');
    if (permission === 'blocked' && (await requestLocationPermission()) !== 'granted')
      throw new Error('Location permission blocked');
    const { Accuracy, getCurrentPositionAsync } = await loadLocation();
    const position = await within(patienceMs, getCurrentPositionAsync({ accuracy: Accuracy.High }));
    if (!position) throw new Error('Location request timed out');
    const { latitude, longitude } = position.coords;
    return { latitude, longitude };
  } catch (error) {
    log(error);
    throw error;
  }
}
