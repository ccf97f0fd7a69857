import { Animated, StyleSheet } from 'react-native';

import { screen, show } from '#test';

import { KitText } from './KitText';

test('the font size of the phone leaves texts as they are', async () => {
  await show(<KitText {...{ allowFontScaling: true }}>Amen</KitText>);
  expect(screen.getByText('Amen').props.allowFontScaling).toBe(false);
});

test('a text can fade like any view that moves', async () => {
  await show(<KitText style={[{ opacity: new Animated.Value(0.5) }]}>Amen</KitText>);
  expect(StyleSheet.flatten(screen.getByText('Amen').props.style).opacity).toBe(0.5);
});
