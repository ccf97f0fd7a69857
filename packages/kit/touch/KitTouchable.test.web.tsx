/*
 * Checks that a key press counts only if the key fits the role and the control itself has received
 * it.
 */
import { fireEvent, screen } from '@testing-library/react';
import { Text } from 'react-native';

import { show } from '#test';

import { KitTouchable } from './KitTouchable';

test.each([
  ['link', 'Enter', ' '],
  ['checkbox', ' ', 'a'],
] as const)('the keyboard presses a %s with "%s"', async (role, key, otherKey) => {
  const onPress = jest.fn();
  await show(
    <KitTouchable role={role} onPress={onPress}>
      <Text>Remember me</Text>
    </KitTouchable>,
  );
  const control = screen.getByRole(role);
  fireEvent.keyDown(control, { key: otherKey });
  // The right key, but sent from the text inside: the event bubbles up with another target, so the
  // control must ignore it.
  fireEvent.keyDown(screen.getByText('Remember me'), { key });
  expect(onPress).not.toHaveBeenCalled();
  fireEvent.keyDown(control, { key });
  expect(onPress).toHaveBeenCalledTimes(1);
});
