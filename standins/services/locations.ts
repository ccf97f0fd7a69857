/*
 * Serves countries with their subdivisions, and a search for places in two forms: JSON operations
 * that need an `x-goog-api-key` header, and a browser library whose two addresses need none. Both
 * forms search with `findPlaces`, which compares the input with the text of `addressOf`, the same
 * text that the answers show. A search returns ids, and the details routes look a place up by such
 * an id.
 */
import { readFileSync } from 'node:fs';

import type { Fixtures } from './fixtures.ts';
import { HttpError } from './http/http-error.ts';
import { readRecord, type Service } from './http/service.ts';

interface Country {
  /**
   * The country's code: the routes return it as `code` and look the country up by it.
   */
  id: string;
  name: string;
  /** Maps codes to names. */
  subdivisions?: Record<string, string>;
}

/** An address or a town in `fixtures/places.json`. A pair is a short name and a long one. */
interface Place {
  id: string;
  street_number?: string;
  route?: string;
  locality: string;
  /**
   * Addresses show the code. The name appears only as the `longText` of the details.
   */
  administrative_area_level_1?: [code: string, name: string];
  postal_code: string;
  country: [code: string, name: string];
  /**
   * Both details routes rely on this order.
   */
  location: [latitude: number, longitude: number];
}

/** Simulates the locations service, and Google's search for places. */
export const locations: Service = {
  routes: {
    'GET /locations/v1/countries': ({ data }) => {
      const countries = data.list<Country>('countries').map(({ id, name }) => ({ code: id, name }));
      return { body: { count: countries.length, _embedded: { countries } } };
    },

    'GET /locations/v1/countries/:code': ({ data, params }) => {
      // A country without subdivisions gets an empty list and a count of 0, not an error.
      const { subdivisions = {} } = data.find<Country>('countries', params.code);
      const list = Object.entries(subdivisions).map(([code, name]) => ({ code, name }));
      return { body: { count: list.length, _embedded: { subdivisions: list } } };
    },

    'POST /places/v1/:operation': ({ data, params, headers, body }) => {
      // The last part of the path contains a colon itself, so the route takes it as a parameter
      // and compares it here.
      if (params.operation !== 'places:autocomplete')
        throw new HttpError(404, `There is no operation ${params.operation}.`);
      checkKey(headers);
      const found = findPlaces(data, String(readRecord(body).input));
      return {
        body: {
          suggestions: found.map(place => ({
            placePrediction: { placeId: place.id, text: { text: addressOf(place) } },
          })),
        },
      };
    },

    'GET /places/v1/places/:id': ({ data, params, headers }) => {
      checkKey(headers);
      const place = data.find<Place>('places', params.id);
      const { location, ...fields } = place;
      // The names of the fields serve as the component types, so a new field in `Place` also
      // appears in the answer unless it is left out like `id` and `location`.
      const components = Object.entries(fields).filter(([type]) => type !== 'id');
      return {
        body: {
          formattedAddress: addressOf(place),
          location: { latitude: location[0], longitude: location[1] },
          addressComponents: components.map(([type, value]) => {
            // A pair such as `['OR', 'Oregon']` gives a short and a long text. A plain string
            // becomes a list of one, and then serves as both.
            const [shortText, longText] = [value].flat();
            return { shortText, longText: longText ?? shortText, types: [type] };
          }),
        },
      };
    },

    /** The places library for browsers, which asks the two addresses below. */
    'GET /places/library.js': () => ({
      headers: { 'content-type': 'text/javascript; charset=utf-8' },
      body: readFileSync(new URL('places-library.js', import.meta.url), 'utf8'),
    }),
    'GET /places/predictions': ({ data, query }) => ({
      body: findPlaces(data, query.get('input') ?? '').map(place => ({
        place_id: place.id,
        description: addressOf(place),
      })),
    }),
    'GET /places/details/:id': ({ data, params }) => {
      const [lat, lng] = data.find<Place>('places', params.id).location;
      return { body: { place_id: params.id, geometry: { location: { lat, lng } } } };
    },

    /** The same town for every place: its streets, a park and a river. */
    'GET /places/staticmap': ({ query }) => {
      if (!query.get('key')) throw new HttpError(403, 'The request needs an API key.');
      // The size has the form `640x176`, which is also the default.
      const [width, height] = (query.get('size') ?? '640x176').split('x');
      return {
        headers: { 'content-type': 'image/svg+xml' },
        body: `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${town}</svg>`,
      };
    },
  },
};

/**
 * The rectangles scale with the picture, but the paths have fixed coordinates: a smaller picture
 * cuts them off, and beyond a width of 640 there are no streets.
 */
const town = `
  <rect width="100%" height="100%" fill="#f2efe9"/>
  <rect x="60%" y="20%" width="22%" height="45%" fill="#cfe6c4"/>
  <path d="M0 130 Q160 60 320 140 T640 110" fill="none" stroke="#a9d3ea" stroke-width="14"/>
  <path d="M40 0V640M130 0V640M210 0V640M300 0V640M370 0V640M470 0V640M560 0V640M0 30H640M0 80H640M0 125H640M0 165H640" stroke="#fff" stroke-width="6"/>
  <path d="M0 100L640 60M250 0L280 640" stroke="#f7d98b" stroke-width="9"/>`;

/**
 * Any value that isn't empty will do, as the key is not compared with anything.
 */
function checkKey(headers: Record<string, unknown>): void {
  if (!headers['x-goog-api-key']) throw new HttpError(403, 'The request needs an API key.');
}

/**
 * Each word must occur in the address, in any order and also inside a longer word. `Main, Sal`
 * becomes `main` and `sal`, which finds `12 Main St, Salem`. A text without words matches all
 * places, because `every` is true for an empty list.
 */
function findPlaces(data: Fixtures, text: string): Place[] {
  const words = text
    .toLowerCase()
    .split(/[\s,]+/)
    .filter(Boolean);
  return data
    .list<Place>('places')
    .filter(place => words.every(word => addressOf(place).toLowerCase().includes(word)));
}

/**
 * Leaves out missing parts together with their separators. A full address reads `12 Main St,
 * Salem, OR 97301, United States`, while a town without a street starts with `Salem`.
 */
function addressOf(place: Place): string {
  const { street_number, route, locality, postal_code, country } = place;
  const street = [street_number, route].filter(Boolean).join(' ');
  const region = [place.administrative_area_level_1?.[0], postal_code].filter(Boolean).join(' ');
  return [street, locality, region, country[1]].filter(Boolean).join(', ');
}
