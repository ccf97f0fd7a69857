/*
 * Checks where the iOS picker opens, by faking the window size and the measured frame of the
 * field, pressing the field and comparing the position of the card.
 */
import { Dimensions, StyleSheet, View } from 'react-native';

import { act, press, screen, show } from '#test';

import { KitDatePicker } from './KitDatePicker';
import { KitTimePicker } from './KitTimePicker';

const onChange = () => {};

// In the fourth case the field ends at 250 + 44 = 294, below the middle at 284. The distance from
// the bottom would be 568 - 250 = 318, but a calendar of 350 leaves only 218.
test.each([
  ['a calendar begins at the left', 568, 568, 40, { left: 150, top: 88 }],
  ['it shows all weekdays on a narrow screen', 320, 568, 40, { left: 0, top: 88 }],
  ['in the upper half, it ends within the screen', 568, 568, 230, { left: 150, top: 218 }],
  ['in the lower half, it begins within the screen', 568, 568, 250, { left: 150, bottom: 218 }],
  ['sideways, it begins at the top', 568, 320, 60, { left: 150, top: 0 }],
  ['a time picker begins within the screen', 375, 568, 230, { right: 45, top: 278 }],
])('%s', async (name, width, height, top, position) => {
  const window = { width, height, scale: 2, fontScale: 1 };
  await act(async () => Dimensions.set({ window, screen: window }));
  View.prototype.measureInWindow = (measured: (...frame: number[]) => void) =>
    measured(150, top, 160, 44);
  const field = { 'aria-label': 'Start', testID: 'picker' };
  await show(
    name.includes('time') ? (
      <KitTimePicker {...field} onTimeChange={onChange} />
    ) : (
      <KitDatePicker {...field} onChange={onChange} />
    ),
  );
  await press(screen.getByRole('button', { name: 'Start' }));
  // The field and the picker share the test id. The last match is the picker, and its parent is
  // the positioned card.
  const card = screen.getAllByTestId('picker').at(-1)!.parent!;
  const { left, right, top: y, bottom } = StyleSheet.flatten(card.props.style);
  expect({ left, right, top: y, bottom }).toEqual(position);
});
