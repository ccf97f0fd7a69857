/*
 * Renders the update prompt and presses its buttons, to check which URL reaches the shell, and
 * when the store and dismiss buttons are present.
 */
import { press, screen, show } from '#test';

import { KitAppUpdatePrompt } from './KitAppUpdatePrompt';

const mockDispatchAction = jest.fn();
// Any host but the web makes the prompt call `dispatchAction`, which the mock below records,
// instead of opening a deep link.
jest.mock('./host', () => ({ hostPlatform: 'ios' }));
jest.mock('./NativeHelpers', () => ({
  dispatchAction: (action: object) => mockDispatchAction(action),
}));

/**
 * The name holds an escaped space of its own. The prompt must decode just once, so that `%20` is
 * still there when the store opens.
 */
const store = 'https://store.example.org/app?id=7&name=Grace%20Church';

test('opens the store, and can be dismissed when the update is optional', async () => {
  const setIsVisible = jest.fn();
  const prompt = { appStoreUrl: encodeURIComponent(store), platform: 'kindle', setIsVisible };
  await show(<KitAppUpdatePrompt {...prompt} />);
  await press(screen.getByText('Open Amazon Appstore'));
  expect(mockDispatchAction.mock.calls).toEqual([[{ handler: 'externalBrowser', url: store }]]);
  await press(screen.getByText('Dismiss'));
  expect(setIsVisible.mock.calls).toEqual([[false]]);
});

test('opens a store URL that was not encoded', async () => {
  mockDispatchAction.mockClear();
  // The lone `%` makes `decodeURIComponent` throw, and the URL must then be passed on unchanged.
  const url = 'https://store.example.org/app?discount=100%';
  await show(<KitAppUpdatePrompt appStoreUrl={url} platform="ios" hardPrompt />);
  await press(screen.getByRole('button'));
  expect(mockDispatchAction.mock.calls).toEqual([[{ handler: 'externalBrowser', url }]]);
});

test.each([
  ['without a store URL', { platform: 'ios' }],
  ['for an unknown store', { platform: 'web', appStoreUrl: store }],
])('shows no button for a required update %s', async (_, prompt) => {
  await show(<KitAppUpdatePrompt {...prompt} hardPrompt />);
  screen.getByText('Get the latest app version');
  expect(screen.queryByRole('button')).toBeNull();
});
