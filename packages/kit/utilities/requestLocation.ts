import debug from 'debug';

import { getUserLocation, requestLocationPermission } from './UserLocation';

const log = debug('umo:kit:utilities:requestLocation');

/** Asks for the permission and returns the user's position, or null without it. */
export async function requestLocation() {
  try {
    return (await requestLocationPermission()) === 'granted' ? await getUserLocation() : null;
  } catch (error) {
    log(`Error getting location: ${JSON.stringify(error)}`);
    return null;
  }
}
