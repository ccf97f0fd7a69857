/*
 * Presses two switches, one off and one on, whose parent never changes `isOn`.
 */
import { press, screen, show } from '#test';

import { KitToggle } from './KitToggle';

const mockPlayHaptic = jest.fn();
jest.mock('../touch/haptics', () => ({
  playHaptic: (strength: string) => mockPlayHaptic(strength),
}));

test('calls onToggle with the new state, but does not change by itself', async () => {
  const onToggle = jest.fn();
  await show(
    <>
      <KitToggle onToggle={onToggle} />
      <KitToggle isOn onToggle={onToggle} />
    </>,
  );
  for (const toggle of screen.getAllByRole('switch')) {
    await press(toggle);
    await press(toggle);
  }
  // Both presses on a switch report the same value, because each is the opposite of an unchanged
  // `isOn`.
  expect(onToggle.mock.calls).toEqual([[true], [true], [false], [false]]);
  expect(mockPlayHaptic.mock.calls[0]).toEqual(['medium']);
});
