/*
 * Checks which addresses `openAddress` passes on, by putting a mock in place of the platform's own
 * call and reading its first argument. The second group runs only on web, where `undefined` means
 * that nothing was opened.
 */
import { Linking } from 'react-native';

import { hostPlatform } from './host';
import { openAddress } from './openAddress';

const page = { open: jest.fn() };
if (hostPlatform === 'web') window.open = page.open;
else jest.spyOn(Linking, 'openURL').mockImplementation(page.open.mockResolvedValue(undefined));

const opened = async (address: string) => {
  // Without this, the first call would still be the one from an earlier address.
  page.open.mockClear();
  await openAddress(address, { inNewTab: true });
  return page.open.mock.calls[0]?.[0];
};

test.each([
  'https://a.test/x?y=1#z',
  '/give',
  'mailto:ann@b.test',
  'tel:5551234',
  'tovabc://tov/x',
])('opens %s unchanged', async address => expect(await opened(address)).toBe(address));

if (hostPlatform === 'web') {
  test.each([
    'javascript:alert(1)',
    ' JavaScript:alert(1)',
    'java\nscript:alert(1)',
    '\u0001javascript:alert(1)',
    'data:text/html,<script>alert(1)</script>',
    'vbscript:x',
  ])('does not open %j, which would run a script in this page', async address =>
    expect(await opened(address)).toBeUndefined(),
  );
}
