/*
 * Records haptics and `onToggle` calls in one shared array, so that their order can be compared.
 */
import { press, screen, show } from '#test';

import { KitCheckmark } from './KitCheckmark';

/**
 * Jest lets a mock factory use an outer variable only if its name starts with `mock`.
 */
const mockEvents: unknown[] = [];
jest.mock('../touch/haptics', () => ({ playHaptic: () => mockEvents.push('playHaptic') }));

test('plays a haptic, then calls onToggle with the new state', async () => {
  const onToggle = (checked: boolean) => mockEvents.push(checked);
  await show(
    <>
      <KitCheckmark checked onToggle={onToggle} />
      <KitCheckmark checked={false} onToggle={onToggle} />
    </>,
  );
  for (const box of screen.getAllByRole('checkbox')) await press(box);
  expect(mockEvents).toEqual(['playHaptic', false, 'playHaptic', true]);
});
