import { press, screen, show } from '#test';

import { KitLink } from './KitLink';

const mockOpen = jest.fn();
jest.mock('../openAddress', () => ({ openAddress: (address: string) => mockOpen(address) }));

test('a link opens its address, unless it has an action of its own', async () => {
  const act = jest.fn();
  await show(
    <>
      <KitLink href="https://example.org/terms">Terms</KitLink>
      <KitLink href="https://example.org/terms" onPress={act}>
        Privacy
      </KitLink>
      <KitLink>Nowhere</KitLink>
    </>,
  );
  await press(screen.getByText('Terms'));
  expect(mockOpen.mock.calls).toEqual([['https://example.org/terms']]);
  await press(screen.getByText('Privacy'));
  expect(act).toHaveBeenCalledTimes(1);
  expect(mockOpen).toHaveBeenCalledTimes(1);
  expect(screen.getAllByRole('link')).toHaveLength(2);
});
