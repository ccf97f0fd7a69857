import settings from '#settings';
import { press, screen, show } from '#test';

import { KitCopyrightLogo } from './KitCopyrightLogo';

const mockOpen = jest.fn();
// The wrapper reads `mockOpen` only when called. The factory itself can run during the imports,
// before `mockOpen` has its value.
jest.mock('../openAddress', () => ({ openAddress: (address: string) => mockOpen(address) }));

test('opens the website only with linkToWebsite', async () => {
  await show(<KitCopyrightLogo />);
  const line = `© ${new Date().getFullYear()} ${settings.legalName}`;
  await press(screen.getByText(line));
  expect(mockOpen).not.toHaveBeenCalled();

  await show(<KitCopyrightLogo linkToWebsite />);
  await press(screen.getByRole('link'));
  expect(mockOpen.mock.calls).toEqual([[settings.hosts.prod.publicSite]]);
});
