/*
 * Presses a disabled and then an enabled floating button, with haptics recorded by a mock.
 */
import { press, screen, show } from '#test';

import { KitFloatingButton } from './KitFloatingButton';

const mockPlayHaptic = jest.fn();
jest.mock('../touch/haptics', () => ({
  playHaptic: (strength: string) => mockPlayHaptic(strength),
}));

test('plays a haptic and then calls onPress, but neither while it is disabled', async () => {
  // The expectation runs inside the callback, so it fails if the haptic has not been played by the
  // time `onPress` is called.
  const send = jest.fn(() => expect(mockPlayHaptic.mock.calls).toEqual([['light']]));
  await show(
    <>
      <KitFloatingButton icon="send" onPress={send} />
      <KitFloatingButton icon="add" onPress={send} disabled />
    </>,
  );
  await press(screen.getByRole('button', { name: 'add' }));
  expect(mockPlayHaptic).not.toHaveBeenCalled();
  await press(screen.getByRole('button', { name: 'send' }));
  expect(send).toHaveBeenCalledTimes(1);
});
