import type { AddressComponent } from '~/service/PlacesService';

/** The first component that has one of the types. */
export const findComponent = (components: AddressComponent[], ...types: string[]) =>
  components.find(component => component.types.some(type => types.includes(type)));

/** Turns the details of a place into the fields of an address. What a place lacks is undefined. */
export function extractAddressComponents(
  components: AddressComponent[],
  latitude?: number,
  longitude?: number,
  address?: string,
) {
  const find = (...types: string[]) => findComponent(components, ...types);
  const codeAndName = (component?: AddressComponent) => ({
    code: component?.short_name ?? '',
    name: component?.long_name ?? '',
  });

  const streetNumber = find('street_number')?.long_name;
  const country = find('country');
  const state = find('administrative_area_level_1');
  return {
    latitude,
    longitude,
    address,
    streetNumber,
    restOfAddress: components
      .filter(({ types }) => !types.includes('street_number'))
      .map(component => component.long_name)
      .join(', '),
    city: find('locality')?.long_name,
    country: country?.long_name,
    country_obj: codeAndName(country),
    postal_code: find('postal_code')?.long_name,
    state: state?.long_name,
    state_obj: codeAndName(state),
    // a place without a route, such as a village, gives its own name
    street: [streetNumber, find('route', 'neighborhood', 'locality')?.long_name]
      .filter(Boolean)
      .join(' '),
  };
}
