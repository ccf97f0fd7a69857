/*
 * Adds shadows to the plain values of `tokenValues.ts` and passes the other values on, so that one
 * import serves both.
 */
import { Platform, StyleSheet, type ViewStyle } from 'react-native';

import { boxShadows, KitColors } from './tokenValues';

export { KitColors, KitFontSize, KitRadius, KitSpacing } from './tokenValues';

/**
 * The tuple is for iOS only. `m` gives offset 3, opacity 0.07 and radius 2 there, elevation 2 on
 * Android, and the CSS string elsewhere.
 */
const shadow = (
  boxShadow: string,
  [height, shadowOpacity, shadowRadius]: [number, number, number],
  elevation: number,
): ViewStyle =>
  Platform.select<ViewStyle>({
    ios: {
      shadowColor: KitColors.N1000,
      shadowOffset: { width: 0, height },
      shadowOpacity,
      shadowRadius,
    },
    android: { elevation },
    default: { boxShadow },
  });

export const KitShadow = StyleSheet.create({
  s: shadow(boxShadows.s, [1, 0.1, 1], 1),
  m: shadow(boxShadows.m, [3, 0.07, 2], 2),
  l: shadow(boxShadows.l, [3, 0.1, 4], 3),
  xl: shadow(boxShadows.xl, [3, 0.14, 6], 4),
  xxl: shadow(boxShadows.xxl, [3, 0.18, 8], 5),
});
