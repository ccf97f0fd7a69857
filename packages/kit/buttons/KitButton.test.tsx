/*
 * Checks which button states let a press through, and which pair of colours `getButtonColors`
 * picks for a look. The colours are tested on the function itself, without rendering a button.
 */
import { press, screen, show } from '#test';

import { KitColors } from '../tokens';
import { getSchemeColors } from '../useSchemeColors';
import { type ButtonColors, getButtonColors } from './buttonColors';
import { KitButton } from './KitButton';

const { N0, N100, N900, R500, brand } = KitColors;

test('only a disabled button ignores presses', async () => {
  const onPress = jest.fn();
  await show(
    <>
      <KitButton title="Give" onPress={onPress} />
      <KitButton title="Save" isLoading onPress={onPress} />
      <KitButton title="Leave" disabled onPress={onPress} />
    </>,
  );
  await press(screen.getByRole('button', { name: 'Give' }));
  // `testID` defaults to the title, so `Save` finds the loading button. Its press is the second of
  // the two expected calls.
  await press(screen.getByTestId('Save'));
  expect(onPress).toHaveBeenCalledTimes(2);

  await press(screen.getByRole('button', { name: 'Leave' }));
  expect(onPress).toHaveBeenCalledTimes(2);
});

const light = getSchemeColors('light');
const dark = getSchemeColors('dark');

// Each row holds a look, a scheme, the expected background and the expected text colour. Rows with
// several options fix which one wins: `secondary` beats `red`, and `white` beats `textColor`.
test.each<[ButtonColors, typeof light, string, string]>([
  [{}, light, brand, N0],
  [{ disabled: true }, light, brand, 'rgba(255,255,255,0.4)'],
  [{ disabled: true, textColor: N900 }, light, brand, N900],
  [{ secondary: true, red: true }, light, N100, N900],
  [{ secondary: true }, dark, N900, N100],
  [{ secondary: true, disabled: true }, light, N100, 'rgba(0,0,0,0.4)'],
  [{ red: true, white: true }, light, R500, N900],
  [{ white: true, textColor: brand, color: N100 }, light, N100, N900],
])('a button with %j has the right colours', (look, colors, background, text) =>
  expect(getButtonColors(look, colors)).toEqual({ background, text }),
);
