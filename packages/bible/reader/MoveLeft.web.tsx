import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import type { MoveLeftProps } from './MoveLeft';

/**
 * Uses a CSS animation. The animations of React Native re-render for each frame in browsers, and the
 * chapter below would never finish rendering on a slow device.
 */
export function MoveLeft({ distance, style, ...view }: MoveLeftProps) {
  const [{ moving }] = useState(() => createStyles(distance));
  return <View {...view} style={[style, moving]} />;
}

/** react-native-web supports keyframes only in a style sheet. */
const createStyles = (distance: number) =>
  StyleSheet.create({
    moving: {
      animationDuration: '2s',
      animationIterationCount: 'infinite',
      animationTimingFunction: 'ease-in-out',
      animationKeyframes: {
        '0%, 25%': { transform: 'translateX(0px)' },
        '70%, 100%': { transform: `translateX(${-distance}px)` },
      },
    } as unknown as ViewStyle,
  });
