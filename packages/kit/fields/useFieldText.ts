import type { TextStyle } from 'react-native';

import { getTextStyle } from '../text/textStyle';
import { useThemeContext } from '../ThemeContext';
import { KitColors } from '../tokens';
import { noOutline } from './focusRing';

/** The text inside a field: dark in every scheme, because the field's background is light. */
export function useFieldText(fontSize: number): TextStyle {
  const text = getTextStyle({ fontSize, color: KitColors.N900 }, useThemeContext());
  return { ...text, lineHeight: undefined, ...noOutline }; // or iOS puts the text too low
}
