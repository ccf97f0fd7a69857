/*
 * Checks the links that `getMapLink` builds, with and without the location of the user. Each row
 * holds the expected query for Apple and for Google, and the host that the tests run on decides
 * which of the two is compared.
 */
import { hostPlatform } from './host';
import { getMapLink } from './mapLink';

/**
 * Jest lets a mock factory use outer variables whose names start with "mock". Undefined makes the
 * lookup reject, as if the user had refused.
 */
let mockPosition: { latitude: number; longitude: number } | undefined;
jest.mock('./utilities/UserLocation', () => ({
  getUserLocation: async () => mockPosition ?? Promise.reject(new Error('refused')),
}));

/**
 * A longitude of 0 is valid here: coordinates count as absent when both numbers are 0.
 */
const place = { address: '1 Main St', latitude: 51.5, longitude: 0 };
const coordinates = { latitude: 51.5, longitude: 0 };
const here = { latitude: 40, longitude: -105 };

test.each([
  [
    'directions to an address',
    place,
    here,
    'saddr=40,-105&daddr=1 Main St@51.5,0',
    'saddr=40,-105&daddr=1 Main St&sll=51.5,0',
  ],
  [
    'directions to coordinates',
    coordinates,
    here,
    'saddr=40,-105&daddr=51.5,0',
    'saddr=40,-105&daddr=51.5,0&sll=51.5,0',
  ],
  [
    'only the place, without the location of the user',
    place,
    undefined,
    'q=1 Main St&sll=51.5,0',
    'q=1 Main St&ll=51.5,0&z=16',
  ],
  [
    'an address without coordinates',
    { address: 'A & B', latitude: 0, longitude: 0 },
    undefined,
    'q=A & B',
    'q=A & B&z=16',
  ],
])('a link shows %s', async (_, place, position, apple, google) => {
  mockPosition = position;
  const link = new URL((await getMapLink(place))!);
  // `searchParams` decodes the values, so "A & B" comes back whole just when its ampersand was
  // encoded in the link.
  const query = [...link.searchParams].map(pair => pair.join('=')).join('&');
  expect(link.pathname).toBe('/maps');
  expect(query).toBe(hostPlatform === 'ios' ? apple : google);
});

test.each([{}, { address: '', latitude: 0, longitude: 0 }, { latitude: 51.5 }])(
  'returns no link for %j',
  async nowhere => expect(await getMapLink(nowhere)).toBeUndefined(),
);
