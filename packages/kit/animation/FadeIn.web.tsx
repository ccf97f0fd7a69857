import { View, type ViewStyle } from 'react-native';

import type { FadeInProps } from './FadeIn';

/** Uses a CSS animation, which stays smooth while JavaScript is busy. */
export const FadeIn = ({ duration = 300, style, ...view }: FadeInProps) => (
  <View {...view} style={[style, fadeIn, { animationDuration: `${duration}ms` } as ViewStyle]} />
);

const fadeIn = {
  animationKeyframes: { from: { opacity: 0 } },
  animationTimingFunction: 'ease-out',
} as ViewStyle;
