/*
 * Checks `dispatchActionOn` with a fake page and with mocks for dispatching and for the location.
 * Reload and content actions must reach the page alone, and others must reach `dispatch` with
 * completed URLs. The tests share one `act`, so the calls are cleared before each of them.
 */
import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { requestLocation } from '~/kit/utilities/requestLocation';

import { dispatchActionOn } from './actions';

jest.mock('~/kit/dispatch', () => ({ dispatch: jest.fn() }));
jest.mock('~/kit/utilities/requestLocation', () => ({ requestLocation: jest.fn() }));

const page = { refresh: jest.fn(), replace: jest.fn(), reloadWithInitialContent: jest.fn() };
const act = dispatchActionOn(page);

beforeEach(() => {
  jest.clearAllMocks();
  // Set again each time, because `clearAllMocks` forgets calls but keeps implementations, such as
  // the null of a later test.
  jest.mocked(requestLocation).mockResolvedValue({ latitude: 39.7, longitude: -104.9 });
});

test('handles the actions that reload or replace the page', async () => {
  await act({ handler: 'app', command: 'reloadActiveScreen' });
  await act({ handler: 'app', command: 'reloadActiveScreenWithInitialContent' });
  await act({ handler: 'blockPage', type: 'content', url: 'https://grace.example/tab' });
  expect(page.refresh).toHaveBeenCalledTimes(1);
  expect(page.reloadWithInitialContent).toHaveBeenCalledTimes(1);
  expect(page.replace.mock.calls).toEqual([['https://grace.example/tab']]);
  expect(dispatch).not.toHaveBeenCalled();
});

/**
 * `fillPosition` replaces just the first `{lat}`, so the second one is still there in `found`.
 */
const at = 'https://grace.example/near?at={lat},{lng}&again={lat}';
const found = 'https://grace.example/near?at=39.7,-104.9&again={lat}';
const ownSite = hostPlatform === 'web' ? 'http://localhost' : '';

test.each([
  ['unchanged', { handler: 'chat' }, { handler: 'chat' }],
  ['with the user’s location', { url: at, contentUrl: at }, { url: found, contentUrl: at }],
  ['with the location in `contentUrl`', { contentUrl: at }, { contentUrl: found }],
  ['unchanged if the URL wants only one coordinate', { url: 'near?{lat}' }, { url: 'near?{lat}' }],
  ['with the host of the web page', { url: '/give' }, { url: `${ownSite}/give` }],
])('dispatches a copy of other actions, %s', async (_, action, dispatched) => {
  // Code that wrote to the frozen action would throw. `act` would catch that, and the missing call
  // of `dispatch` would fail the test.
  await act(Object.freeze(action));
  expect(jest.mocked(dispatch).mock.calls).toEqual([[dispatched, undefined]]);
});

test('opens nothing if the user doesn’t share their location', async () => {
  jest.mocked(requestLocation).mockResolvedValue(null);
  await act({ url: at });
  // Without a location `dispatch` is still called once, with undefined in place of the action.
  expect(jest.mocked(dispatch).mock.calls).toEqual([[undefined, undefined]]);
});

// There is no assertion, as a rejection of `act` fails the test by itself.
test('doesn’t reject if an action fails', async () => {
  jest.mocked(dispatch).mockRejectedValue(new Error('no shell'));
  await act({ handler: 'chat' });
});
