/*
 * Checks how `onPress` decides between a button and a plain view, and that accessibility props
 * reach the rendered element.
 */
import { Text } from 'react-native';

import { press, screen, show } from '#test';

import { KitTouchable } from './KitTouchable';

const onPress = jest.fn();
// The tests share this mock, and the first one counts its calls.
beforeEach(() => onPress.mockClear());

test('is a button only if it has an onPress', async () => {
  await show(
    <>
      <KitTouchable onPress={onPress}>
        <Text>Pray</Text>
      </KitTouchable>
      <KitTouchable>
        <Text>Amen</Text>
      </KitTouchable>
    </>,
  );
  await press(screen.getByText('Pray'));
  await press(screen.getByText('Amen'));
  // Two presses but one call: without `onPress` there is no role, so "Amen" is in a plain `View`.
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.getAllByRole('button', { name: 'Pray' })).toHaveLength(1);
  expect(screen.queryByRole('button', { name: 'Amen' })).toBeNull();
});

test('gives screen readers its role, label and state', async () => {
  await show(
    <KitTouchable role="checkbox" aria-label="Remember me" aria-checked onPress={onPress}>
      <Text>✓</Text>
    </KitTouchable>,
  );
  expect(screen.getByRole('checkbox', { name: 'Remember me', checked: true })).toBeTruthy();
});
