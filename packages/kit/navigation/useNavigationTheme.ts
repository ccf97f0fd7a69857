import { DarkTheme, DefaultTheme, type Theme } from '@react-navigation/native';

import { useThemeContext } from '../ThemeContext';
import { KitColors } from '../tokens';
import { getSchemeColors } from '../useSchemeColors';

/** The `theme` of a `NavigationContainer`: headers and pages in the colours of the scheme. */
export function useNavigationTheme(): Theme {
  const { theme } = useThemeContext();
  const base = theme === 'dark' ? DarkTheme : DefaultTheme;
  const { background, text, border } = getSchemeColors(theme);
  const colors = { background, card: background, text, border, primary: KitColors.brand };
  return { ...base, colors: { ...base.colors, ...colors } };
}
