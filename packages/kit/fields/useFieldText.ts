import type { TextStyle } from 'react-native';

import { getTextStyle } from '../text/textStyle';
import { useThemeContext } from '../ThemeContext';
import { KitColors } from '../tokens';
import { noOutline } from './focusRing';

/** The text inside a field: dark in every scheme, since a field brings its own light background. */
export function useFieldText(fontSize: number): TextStyle {
  const text = getTextStyle({ fontSize, color: KitColors.N900 }, useThemeContext());
  return { ...text, lineHeight: undefined, ...noOutline }; // iOS would write on the floor of a line
}
