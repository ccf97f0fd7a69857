import { getSchemeColors, type SchemeColors } from './schemeColors';
import { useThemeContext } from './ThemeContext';

export { getSchemeColors, type SchemeColors };

/**
 * The colours for the current scheme, light or dark: `const colors = useSchemeColors()`, then
 * `colors.text`. Inside `OnWhite` they are always those of light screens.
 */
export const useSchemeColors = () => getSchemeColors(useThemeContext().theme);
