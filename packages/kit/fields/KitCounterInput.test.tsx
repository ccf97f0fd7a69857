/*
 * Covers the counter with a number of its own, and with one given by the caller.
 */
import { press, screen, show, type } from '#test';

import { KitCounterInput } from './KitCounterInput';

test('keeps a number of its own, within its limits', async () => {
  const onChange = jest.fn();
  await show(<KitCounterInput aria-label="Guests" max={12} onChange={onChange} />);
  await press(screen.getByTestId('kit-touchable-icon-minus'));
  await press(screen.getByTestId('kit-touchable-icon-plus'));
  screen.getByDisplayValue('1');
  // The letter is dropped, and the remaining 13 is lowered to 12. The earlier press on minus, at
  // 0, reported nothing.
  await type(screen.getByTestId('kit-input'), '1a3');
  screen.getByDisplayValue('12');
  expect(onChange.mock.calls).toEqual([[1], [12]]);
});

test('a disabled field keeps its number', async () => {
  await show(<KitCounterInput aria-label="Guests" value={3} disabled />);
  await press(screen.getByTestId('kit-touchable-icon-plus'));
  screen.getByDisplayValue('3');
});
