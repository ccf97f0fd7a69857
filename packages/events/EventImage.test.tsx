import { PixelRatio } from 'react-native';

import { act, screen, show } from '#test';

import { EventImage } from './EventImage';

const mockImage = jest.fn((_: string) => null);
jest.mock('~/kit/images/KitImage', () => ({
  KitImage: ({ source }: any) => mockImage(source.uri),
}));

const request = jest.fn();
globalThis.fetch = request;

test.each([
  ['http://localhost:4000/events/1/image', { Authorization: 'Bearer ann' }],
  ['https://elsewhere.test/1.png', undefined],
])('the picture at %s is found with %j', async (url, headers) => {
  request.mockResolvedValue({ url: 'https://images.test/%7Bname%7D.%7Bext%7D?w={width}' });
  await show(<EventImage url={url} accessToken="Bearer ann" />);
  await act(async () => {});
  expect(request.mock.lastCall).toMatchObject([url, { headers }]);
  const width = 36 * PixelRatio.get();
  expect(mockImage.mock.lastCall).toEqual([`https://images.test/image.png?w=${width}`]);
});

test('without a picture it shows the day, as it is where the event takes place', async () => {
  await show(<EventImage date="2027-01-01T03:00:00Z" timezone="America/Denver" />);
  screen.getByText('DEC');
  screen.getByText('31');
});
