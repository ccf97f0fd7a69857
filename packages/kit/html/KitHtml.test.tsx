/*
 * Renders HTML with faked layouts to test the "More" button, then follows a link from the markup
 * to the opening of its address. `openAddress` and `Linking.canOpenURL` are mocked, so a test
 * decides whether an app can open the address and nothing leaves the test run.
 */
import { Linking } from 'react-native';

import { giveSize, press, screen, show } from '#test';

import { hostPlatform } from '../host';
import { KitHtml } from './KitHtml';
import { openLink } from './links';

const mockOpen = jest.fn();
jest.mock('../openAddress', () => ({
  ...jest.requireActual('../openAddress'),
  // Jest moves the mock above the imports, so `mockOpen` may only be read when a call comes in,
  // hence the wrapping function.
  openAddress: (address: string) => mockOpen(address),
}));

const canOpen = jest.spyOn(Linking, 'canOpenURL');

// the renderer warns when its props change: in the app the React Compiler keeps them the same
jest.spyOn(console, 'warn').mockImplementation(() => {});

beforeEach(() => {
  mockOpen.mockClear();
  canOpen.mockReset().mockResolvedValue(true);
});

test('shows "More" only while the text is longer than its limit', async () => {
  const words = '<p>Bring a neighbour.</p>';
  await show(<KitHtml content={words} expandable />);
  await screen.findByText('Bring a neighbour.');
  // With a font scale of 1 the limit is 3 lines of 24, so 72, and the button needs more than 84.
  // Here 72 is not enough, while 240 below is.
  await giveSize(300, 72);
  expect(screen.queryByText('More')).toBeNull();

  await giveSize(300, 240);
  await press(screen.getByText('More'));
  await press(screen.getByText('Less'));
  await giveSize(300, 48);
  expect(screen.queryByText('More')).toBeNull();
});

test('a link opens its URL', async () => {
  const href = 'https://Church.test/Meal';
  await show(<KitHtml content={`<p>See <a href="${href}">our page</a></p>`} />);
  const link: any = await screen.findByRole('link', { name: 'our page' });
  // In browsers the link is a real one that the browser follows itself, so its address is all
  // there is to check.
  if (hostPlatform === 'web') return expect(link.getAttribute('href')).toBe(href);
  await press(link);
  await Promise.resolve();
  // Only the question to the system is in lower case. The address itself must keep its capitals,
  // as a path can depend on them.
  expect(canOpen).toHaveBeenCalledWith(href.toLowerCase());
  expect(mockOpen).toHaveBeenCalledWith(href);
});

test.each([
  ['no app can open the URL', async () => false],
  ['the check for an app fails', () => Promise.reject(new Error('no'))],
])('nothing opens when %s', async (_, answer) => {
  canOpen.mockImplementation(answer);
  await openLink('tel:5551234');
  expect(mockOpen).not.toHaveBeenCalled();
});
