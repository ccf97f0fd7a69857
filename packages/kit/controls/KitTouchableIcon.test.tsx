/*
 * Looks up two icon buttons by the names a screen reader would use, and presses them.
 */
import { press, screen, show } from '#test';

import { KitTouchableIcon } from './KitTouchableIcon';

test('has a label for screen readers, and ignores presses while it is disabled', async () => {
  const close = jest.fn();
  const send = jest.fn();
  await show(
    <>
      <KitTouchableIcon name="remove" aria-label="Close" onPress={close} />
      <KitTouchableIcon name="send" onPress={send} disabled />
    </>,
  );
  await press(screen.getByRole('button', { name: 'Close' }));
  expect(close).toHaveBeenCalledTimes(1);
  // This button has no `aria-label`, so it has to be found by the name of its icon.
  await press(screen.getByRole('button', { name: 'send' }));
  expect(send).not.toHaveBeenCalled();
});
