/*
 * Checks which parts of a place become the street, and what the other fields hold when parts are
 * missing.
 */
import { extractAddressComponents } from './extractAddressComponents';

/**
 * The short name equals the long one unless a test gives a code, as for Colorado and "CO".
 */
const component = (long_name: string, type: string, short_name = long_name) => ({
  long_name,
  short_name,
  types: [type, 'political'],
});
const number = component('12', 'street_number');
const route = component('Pine Street', 'route');
const city = component('Boulder', 'locality');
const state = component('Colorado', 'administrative_area_level_1', 'CO');

test.each([
  ['a house', [number, route, city, state], '12 Pine Street'],
  ['a street', [route, city], 'Pine Street'],
  ['a city', [city, state], 'Boulder'],
  ['a number alone', [number], '12'],
  ['nothing', [], ''],
])('the street of %s', (_, components, street) =>
  expect(extractAddressComponents(components).street).toBe(street),
);

test('gives codes and names, and empty texts where a place has none', () => {
  // The number is left out of `restOfAddress`, and without a country both of its texts are empty
  // instead of undefined.
  expect(extractAddressComponents([number, city, state], 40, -105, '12, Boulder')).toMatchObject({
    latitude: 40,
    address: '12, Boulder',
    city: 'Boulder',
    state_obj: { code: 'CO', name: 'Colorado' },
    country_obj: { code: '', name: '' },
    restOfAddress: 'Boulder, Colorado',
  });
});
