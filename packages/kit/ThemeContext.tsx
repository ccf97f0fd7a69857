import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { Appearance } from 'react-native';

import { getAppTheme } from './NativeHelpers';
import { useShellContext } from './ShellContext';

export type Theme = 'light' | 'dark';

export interface ColorEntry {
  default?: string;
  light?: string;
  dark?: string;
}

export interface ThemeContextValue {
  /** The font of all texts in the root. */
  fontFamily?: string;
  theme?: Theme;
  /**
   * Returns the light or the dark colour of an entry. Only for colours that a single component
   * uses, or that come from a page or a caller. For all others use `useSchemeColors`.
   */
  colorForScheme(entry: ColorEntry): string | undefined;
  /** For Android, which has a font for each weight. */
  androidWeights?: { extraBold?: string; bold?: string; semiBold?: string; regular?: string };
}

const ThemeContext = createContext<ThemeContextValue>({ colorForScheme: () => undefined });

export const useThemeContext = () => useContext(ThemeContext);

export async function getTheme(): Promise<Theme> {
  try {
    const theme = await getAppTheme();
    if (theme !== 'system') return theme || 'light';
    return Appearance.getColorScheme() === 'dark' ? 'dark' : 'light';
  } catch {
    return 'light';
  }
}

/**
 * Sets the colour scheme of its children once, when it mounts: from its `theme`, or else the app's
 * branding, or else the shell. Renders nothing until the scheme is known.
 */
export function ThemeContextWrapper(
  props: Pick<ThemeContextValue, 'fontFamily' | 'theme' | 'androidWeights'> & {
    children?: ReactNode;
  },
) {
  const { branding } = useShellContext().app;
  const [theme, setTheme] = useState(props.theme ?? branding?.colorScheme);
  const hasTheme = Boolean(theme);

  useEffect(() => {
    if (!hasTheme) void getTheme().then(setTheme);
  }, [hasTheme]);

  if (!theme) return null;
  const { fontFamily, androidWeights, children } = props;
  const colorForScheme = (entry: ColorEntry) => entry[theme] || entry.default;
  return (
    <ThemeContext value={{ fontFamily, androidWeights, theme, colorForScheme }}>
      {children}
    </ThemeContext>
  );
}
