import { DeviceEventEmitter, Share } from 'react-native';

import { dispatch } from './dispatch';
import { hostPlatform } from './host';

const mockDispatchAction = jest.fn();
jest.mock('./NativeHelpers', () => ({
  dispatchAction: (action: unknown) => mockDispatchAction(action),
}));

const mockOpenAddress = jest.fn();
jest.mock('./openAddress', () => ({
  openAddress: async (address: string) => mockOpenAddress(address),
}));

jest.mock('./PlatformBridge', () => ({
  PlatformBridge: { addListener() {}, removeListeners() {} },
}));
jest.mock('./utilities/UserLocation', () => ({
  getUserLocation: async () => ({ latitude: 40, longitude: -105 }),
}));

const handedOn = () => mockDispatchAction.mock.calls.map(([action]) => action);

beforeEach(() => {
  mockDispatchAction.mockReset();
  mockOpenAddress.mockReset();
});

test('what only the shell can do goes to it as it came', async () => {
  const video = { handler: 'video', url: 'https://media.test/1', positionMsec: 5000 };
  await dispatch(video);
  await dispatch({ handler: 'playlist', command: 'play', url: 'https://media.test/1' });
  await dispatch(undefined);
  expect(handedOn()).toEqual([video]);
});

test.each([
  [{ handler: 'externalBrowser', url: 'https://a.test' }, 'https://a.test'],
  [{ handler: 'InternalBrowser', url: '/a', contentUrl: 'https://b.test' }, 'https://b.test'],
  [{ handler: 'browser', url: '' }, undefined],
])('%j moves a web page to %s', async (action, address) => {
  await dispatch(action);
  const isMoved = hostPlatform === 'web' && address;
  expect(mockOpenAddress.mock.calls).toEqual(isMoved ? [[address]] : []);
  expect(handedOn()).toEqual(isMoved ? [] : [action]);
});

test('a place opens in maps, and nothing opens for a place without any data', async () => {
  await dispatch({ handler: 'map', address: '', latitude: 0, longitude: 0 });
  await dispatch({ handler: 'map', address: '1 Main St' });
  await new Promise(resolve => setTimeout(resolve));
  expect(mockOpenAddress.mock.calls).toEqual([[expect.stringContaining('daddr=1+Main+St')]]);
  expect(handedOn()).toEqual([]);
});

test('the share sheet gets the address in the form it takes', async () => {
  const share = jest.spyOn(Share, 'share').mockRejectedValue(new Error('dismissed'));
  await dispatch({ handler: 'share', shareBody: 'Sunday', shareUrl: 'https://a.test' });
  expect(share).toHaveBeenCalledWith({
    title: 'Sunday',
    url: 'https://a.test',
    ...(hostPlatform === 'android' && { message: 'Sunday\nhttps://a.test' }),
  });
});

test('a download is followed to its end, whatever else is being downloaded', async () => {
  const tell = (key: string, status: string) =>
    DeviceEventEmitter.emit('DownloadStatusChanged', { key, status });
  const heard: string[] = [];
  const follow = ({ key, status }: { key: string; status: string }) =>
    heard.push(`${key} ${status}`);
  const download = { handler: 'playlist', command: 'download', url: 'https://media.test/new' };

  await dispatch(download, follow);
  expect(handedOn()).toEqual([download]);
  tell('older', 'completed');
  tell('new', 'in_progress');
  tell('newer', 'in_progress');
  tell('newer', 'none');
  tell('new', 'completed');
  tell('later', 'in_progress');
  expect(heard).toEqual([
    'older completed',
    'new in_progress',
    'newer in_progress',
    'newer none',
    'new completed',
  ]);
});
