/*
 * Holds the font settings of Bible text and a hook for its colour in the current scheme.
 */
import { Platform } from 'react-native';

import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';

/** The Bible is set like a book. */
export const scriptureText = {
  fontSize: Platform.OS === 'ios' ? 16 : 15,
  lineHeight: 30.5,
  fontFamily: Platform.select({
    ios: 'NewYorkMedium-Regular',
    android: 'NotoSerif-Regular',
    default: 'NotoSerif-Regular, "Noto Serif", Georgia, serif',
  }),
};

/**
 * Falls back to N900 if the scheme lookup yields nothing, so callers need no default.
 */
export function useScriptureColor() {
  const { colorForScheme } = useThemeContext();
  return colorForScheme({ light: KitColors.N900, dark: KitColors.N0 }) ?? KitColors.N900;
}
