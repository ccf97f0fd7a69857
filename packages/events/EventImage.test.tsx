/*
 * Tests which address and headers the event picture is requested with, and the date shown in its
 * place.
 */
import { PixelRatio } from 'react-native';

import { act, screen, show } from '#test';

import { EventImage } from './EventImage';

/**
 * Jest moves `jest.mock` above the other code and lets its factory use outer variables only if
 * their names start with "mock".
 */
const mockImage = jest.fn((_: string) => null);
jest.mock('~/kit/images/KitImage', () => ({
  KitImage: ({ source }: any) => mockImage(source.uri),
}));

const fetchMock = jest.fn();
globalThis.fetch = fetchMock;

test.each([
  ['http://localhost:4000/events/1/image', { Authorization: 'Bearer ann' }],
  ['https://elsewhere.test/1.png', undefined],
])('requests %s with the headers %j', async (url, headers) => {
  fetchMock.mockResolvedValue({ url: 'https://images.test/%7Bname%7D.%7Bext%7D?w={width}' });
  await show(<EventImage url={url} accessToken="Bearer ann" />);
  await act(async () => {});
  expect(fetchMock.mock.lastCall).toMatchObject([url, { headers }]);
  // 36 points is the default side; at a pixel ratio of 2 the URL asks for 72.
  const width = 36 * PixelRatio.get();
  expect(mockImage.mock.lastCall).toEqual([`https://images.test/image.png?w=${width}`]);
});

test('without a picture it shows the date in the time zone of the event', async () => {
  // 03:00 UTC on 1 January is still 20:00 on 31 December in Denver.
  await show(<EventImage date="2027-01-01T03:00:00Z" timezone="America/Denver" />);
  screen.getByText('DEC');
  screen.getByText('31');
});
