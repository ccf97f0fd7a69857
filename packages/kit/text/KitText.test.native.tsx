/*
 * Checks on phones that `KitText` overrides font scaling and passes animated styles on.
 */
import { Animated, StyleSheet } from 'react-native';

import { screen, show } from '#test';

import { KitText } from './KitText';

test('ignores the font size of the system', async () => {
  // The props type omits `allowFontScaling`, but a spread object can still carry it past
  // TypeScript, so the component must override it.
  const fromOutside = { allowFontScaling: true };
  await show(<KitText {...fromOutside}>Amen</KitText>);
  expect(screen.getByText('Amen').props.allowFontScaling).toBe(false);
});

test('accepts animated styles', async () => {
  await show(<KitText style={[{ opacity: new Animated.Value(0.5) }]}>Amen</KitText>);
  expect(StyleSheet.flatten(screen.getByText('Amen').props.style).opacity).toBe(0.5);
});
