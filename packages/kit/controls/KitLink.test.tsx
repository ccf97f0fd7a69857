/*
 * Renders three links side by side and checks where a press ends up: in the mocked `openAddress`
 * or in the caller's `onPress`.
 */
import { press, screen, show } from '#test';

import { KitLink } from './KitLink';

const mockOpen = jest.fn();
// Reads `mockOpen` only when a link is pressed, since Jest lifts this call above the declaration.
// It passes on the address alone, so the options for a new tab don't show up in the recorded
// calls.
jest.mock('../openAddress', () => ({ openAddress: (address: string) => mockOpen(address) }));

test('opens href, or calls onPress when there is one', async () => {
  const onPress = jest.fn();
  await show(
    <>
      <KitLink href="https://example.org/terms">Terms</KitLink>
      <KitLink href="https://example.org/terms" onPress={onPress}>
        Privacy
      </KitLink>
      <KitLink>Nowhere</KitLink>
    </>,
  );
  await press(screen.getByText('Terms'));
  expect(mockOpen.mock.calls).toEqual([['https://example.org/terms']]);
  await press(screen.getByText('Privacy'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(mockOpen).toHaveBeenCalledTimes(1);
  // The third text has neither `href` nor `onPress`, so it must not count as a link.
  expect(screen.getAllByRole('link')).toHaveLength(2);
});
