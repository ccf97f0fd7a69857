/*
 * Replaces `Picture` with a mock that draws nothing and records its props. The tests can then
 * report the end of loading themselves and read which address was requested.
 */
import { act, screen, show } from '#test';

import { ImageIndicator } from './ImageIndicator';
import { KitImage } from './KitImage';

const mockPictures: any[] = [];
jest.mock('./Picture', () => ({
  Picture(props: object) {
    mockPictures.push(props);
    return null;
  },
}));
// Emptied in place, because the mock goes on adding to this same array.
beforeEach(() => (mockPictures.length = 0));

test('fades in shortly after it has loaded', async () => {
  const onLoadEnd = jest.fn();
  await show(<KitImage source={{ uri: 'https://images/1.jpg' }} onLoadEnd={onLoadEnd} />);
  // Must come before `onLoadEnd`, which starts the timeout.
  jest.useFakeTimers();
  mockPictures[0].onLoadEnd();
  // The delay is 10 ms plus a random part below 100. After 9 ms it can't have ended, and after 9 +
  // 101 = 110 ms it must have.
  await act(async () => jest.advanceTimersByTime(9));
  expect(onLoadEnd).not.toHaveBeenCalled();
  await act(async () => jest.advanceTimersByTime(101));
  expect(onLoadEnd).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('loads the picture of an item in the right size, and shows the texts over it', async () => {
  const size = { imageWidth: 80, imageHeight: 45 };
  const template = 'https://images/{name}.{ext}?w={width}';
  await show(
    <>
      <KitImage source={{ uri: '' }} />
      <ImageIndicator {...size} overlayTitle="No picture" />
      <ImageIndicator {...size} image={template} overlaySubtitle="Matthew 14" />
    </>,
  );
  // The empty address and the item without a picture must not reach `Picture`, so the one entry is
  // that of the last item.
  expect(mockPictures).toHaveLength(1);
  expect(mockPictures[0].source.uri).toMatch(/^https:\/\/images\/image\.jpg\?w=\d+$/);
  expect(screen.queryByText('No picture')).toBeNull();
  expect(screen.getByText('Matthew 14')).toBeTruthy();
});
