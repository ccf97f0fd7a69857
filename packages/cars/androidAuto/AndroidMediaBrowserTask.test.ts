import { network } from '#test/fakeNetwork';

import { dispatchAction } from '~/kit/NativeHelpers';

import type { AndroidMediaItem } from './AndroidAutoBridge';
import { AndroidMediaBrowserTask } from './AndroidMediaBrowserTask';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));
jest.mock('~/kit/NativeHelpers', () => ({
  dispatchAction: jest.fn(),
  getMediaPlayDurationForKey: async () => 0,
  getMediaPlayPositionForKey: async () => 0,
}));

let mockShown: AndroidMediaItem[] = [];
jest.mock('./AndroidAutoBridge', () => ({
  AndroidAutoBridge: {
    AndroidAutoContentStyle: { List: 1 },
    setBrowseTreeChildren: async (_: string, items: AndroidMediaItem[]) => (mockShown = items),
  },
}));

const run = (command: object) =>
  AndroidMediaBrowserTask({ appKey: 'CHURCH', rootAppKey: 'CHURCH', ...command });

test('without a connection, the car keeps its list and can play from it', async () => {
  const sermon = { id: 'sermon', title: 'Green pastures', external_audio_url: 'https://a.test/b' };
  network.answer = () => ({ body: { _embedded: { 'media-items': [sermon] } } });
  const openList = () => run({ taskType: 'fetch_children', parentMediaId: '__RECENTLY_ADDED__' });
  await openList();
  network.answer = network.offline;
  await openList();
  await run({ taskType: 'reload' });
  expect(mockShown.map(({ title }) => title)).toEqual(['Green pastures']);

  await run({ taskType: 'on_play_from_media_id', mediaId: mockShown[0].mediaId });
  expect(dispatchAction).toHaveBeenCalledWith(expect.objectContaining({ handler: 'audio' }));
});
