/*
 * Converts the details of a place into the flat record for the groups service, with the street as
 * one line and the coordinates beside it.
 */
import { extractAddressComponents, findComponent } from '~/places/extractAddressComponents';
import type { PlaceDetails } from '~/service/PlacesService';

/** The address of a place, as the groups service stores it. */
export function toGroupAddress({ address_components: components, geometry }: PlaceDetails) {
  const address = extractAddressComponents(components);
  const { city, country, country_obj, postal_code, state_obj, streetNumber } = address;
  // The route may be missing. The street then consists of the number alone, and with neither part
  // it is empty, not undefined. An empty state code does become undefined.
  const route = findComponent(components, 'route')?.long_name;
  return {
    street: [streetNumber, route].filter(Boolean).join(' '),
    city,
    state: state_obj.code || undefined,
    postal_code,
    country,
    country_obj,
    latitude: geometry.location.lat,
    longitude: geometry.location.lng,
  };
}
