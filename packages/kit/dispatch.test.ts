/*
 * Checks where `dispatch` sends each kind of action: to the native shell, to `openAddress` or to
 * the share sheet. The first two are mocks, reset before each test. Some expectations branch on
 * `hostPlatform`, since the same action can take another way on the web.
 */
import { DeviceEventEmitter, Share } from 'react-native';

import { dispatch } from './dispatch';
import { hostPlatform } from './host';

const mockDispatchAction = jest.fn();
// Jest moves these calls above the imports, so the factory may only use outer variables named
// `mock…`, and the arrow function delays reading them until an action is dispatched.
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

const passedToShell = () => mockDispatchAction.mock.calls.map(([action]) => action);

beforeEach(() => {
  mockDispatchAction.mockReset();
  mockOpenAddress.mockReset();
});

test('passes an action to the shell unchanged', async () => {
  const video = { handler: 'video', url: 'https://media.test/1', positionMsec: 5000 };
  await dispatch(video);
  await dispatch({ handler: 'playlist', command: 'play', url: 'https://media.test/1' });
  await dispatch(undefined);
  // The play command and the missing action end in `carryOut`, so just the video arrives.
  expect(passedToShell()).toEqual([video]);
});

// The word "browser" is matched in upper or lower case, and `contentUrl` wins over `url`.
test.each([
  [{ handler: 'externalBrowser', url: 'https://a.test' }, 'https://a.test'],
  [{ handler: 'InternalBrowser', url: '/a', contentUrl: 'https://b.test' }, 'https://b.test'],
  [{ handler: 'browser', url: '' }, undefined],
])('%j opens %s on the web, and goes to the shell on phones', async (action, address) => {
  await dispatch(action);
  const isMoved = hostPlatform === 'web' && address;
  expect(mockOpenAddress.mock.calls).toEqual(isMoved ? [[address]] : []);
  expect(passedToShell()).toEqual(isMoved ? [] : [action]);
});

test('opens a place in maps, unless it has neither an address nor coordinates', async () => {
  await dispatch({ handler: 'map', address: '', latitude: 0, longitude: 0 });
  await dispatch({ handler: 'map', address: '1 Main St' });
  // `dispatch` doesn't wait for the map link, so one timer turn lets it be opened before the
  // check.
  await new Promise(resolve => setTimeout(resolve));
  expect(mockOpenAddress.mock.calls).toEqual([[expect.stringContaining('daddr=1+Main+St')]]);
  expect(passedToShell()).toEqual([]);
});

test('opens the share sheet, on Android with the URL in the message', async () => {
  // Rejects as when the user closes the sheet; `dispatch` must still resolve.
  const share = jest.spyOn(Share, 'share').mockRejectedValue(new Error('dismissed'));
  await dispatch({ handler: 'share', shareBody: 'Sunday', shareUrl: 'https://a.test' });
  expect(share).toHaveBeenCalledWith({
    title: 'Sunday',
    url: 'https://a.test',
    ...(hostPlatform === 'android' && { message: 'Sunday\nhttps://a.test' }),
  });
});

test('reports downloads until all that started after the action have ended', async () => {
  const emitStatus = (key: string, status: string) =>
    DeviceEventEmitter.emit('DownloadStatusChanged', { key, status });
  const received: string[] = [];
  const listener = ({ key, status }: { key: string; status: string }) =>
    received.push(`${key} ${status}`);
  const download = { handler: 'playlist', command: 'download', url: 'https://media.test/new' };

  await dispatch(download, listener);
  expect(passedToShell()).toEqual([download]);
  // `older` was never seen starting, so its end doesn't stop the reports. `new` and `newer` then
  // run together: when `newer` ends one is left, and the end of `new` empties the set. That last
  // event is still delivered, `later` isn't.
  emitStatus('older', 'completed');
  emitStatus('new', 'in_progress');
  emitStatus('newer', 'in_progress');
  emitStatus('newer', 'none');
  emitStatus('new', 'completed');
  emitStatus('later', 'in_progress');
  expect(received).toEqual([
    'older completed',
    'new in_progress',
    'newer in_progress',
    'newer none',
    'new completed',
  ]);
});
