import { press, screen, show } from '#test';

import { KitAppUpdatePrompt } from './KitAppUpdatePrompt';

const mockTold = jest.fn();
jest.mock('./host', () => ({ hostPlatform: 'ios' }));
jest.mock('./NativeHelpers', () => ({ dispatchAction: (action: object) => mockTold(action) }));

const store = 'https://store.example.org/app?id=7&name=Grace%20Church';

test('the prompt opens the store, and leaves only when the update can wait', async () => {
  const setIsVisible = jest.fn();
  const prompt = { appStoreUrl: encodeURIComponent(store), platform: 'kindle', setIsVisible };
  await show(<KitAppUpdatePrompt {...prompt} />);
  await press(screen.getByText('Open Amazon Appstore'));
  expect(mockTold.mock.calls).toEqual([[{ handler: 'externalBrowser', url: store }]]);
  await press(screen.getByText('Dismiss'));
  expect(setIsVisible.mock.calls).toEqual([[false]]);
});

test.each([
  ['no page in a store', { platform: 'ios' }],
  ['a store that we do not know', { platform: 'web', appStoreUrl: store }],
])('a required update with %s has no button', async (_, prompt) => {
  await show(<KitAppUpdatePrompt {...prompt} hardPrompt />);
  screen.getByText('Get the latest app version');
  expect(screen.queryByRole('button')).toBeNull();
});
