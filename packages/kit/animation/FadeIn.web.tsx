import { StyleSheet, View, type ViewStyle } from 'react-native';

import type { FadeInProps } from './FadeIn';

/** Uses a CSS animation, which stays smooth while JavaScript is busy. */
export const FadeIn = ({ duration = 300, style, ...view }: FadeInProps) => (
  <View
    {...view}
    style={[style, styles.fadeIn, { animationDuration: `${duration}ms` } as ViewStyle]}
  />
);

// react-native-web supports keyframes only in a style sheet
const styles = StyleSheet.create({
  fadeIn: {
    animationKeyframes: { from: { opacity: 0 } },
    animationTimingFunction: 'ease-out',
  } as unknown as ViewStyle,
});
