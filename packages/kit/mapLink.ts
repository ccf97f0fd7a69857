import { hostPlatform } from './host';
import type { ShellAction } from './ShellAction';
import { getUserLocation } from './utilities/UserLocation';

type Place = Pick<ShellAction, 'address' | 'latitude' | 'longitude'>;

function coordinatesOf({ latitude, longitude }: Place) {
  if (latitude == null || longitude == null) return undefined;
  // services send two zeros for a place without coordinates
  return latitude || longitude ? `${latitude},${longitude}` : undefined;
}

/**
 * A URL for the maps app of the phone. It shows directions to a place, or only the place when the
 * location of the user is unknown.
 */
export async function getMapLink(place: Place): Promise<string | undefined> {
  const { address } = place;
  const coordinates = coordinatesOf(place);
  if (!address && !coordinates) return undefined;

  const isIOS = hostPlatform === 'ios';
  const query = await getUserLocation().then(
    ({ latitude, longitude }) => ({
      saddr: `${latitude},${longitude}`,
      ...(isIOS
        ? { daddr: [address, coordinates].filter(Boolean).join('@') }
        : { daddr: address || coordinates, sll: coordinates }),
    }),
    () => (isIOS ? { q: address, sll: coordinates } : { q: address, ll: coordinates, z: '16' }),
  );
  const known = Object.entries(query).filter((pair): pair is [string, string] => Boolean(pair[1]));
  const maps = isIOS ? 'https://maps.apple.com/maps' : 'https://maps.google.com/maps';
  return `${maps}?${new URLSearchParams(known)}`;
}
