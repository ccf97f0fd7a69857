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
  /** A font for all texts of the root. */
  fontFamily?: string;
  theme?: Theme;
  /**
   * Chooses from a pair that only one component has, or that comes from a page or a caller. All
   * other colours that follow the scheme have a name in `useSchemeColors`.
   */
  colorForScheme(entry: ColorEntry): string | undefined;
  /** Android has a font for each weight. */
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

/** Settles the scheme once, when it mounts: from its property, else the app's branding, else the shell. */
export function ThemeContextWrapper(
  props: Pick<ThemeContextValue, 'fontFamily' | 'theme' | 'androidWeights'> & {
    children?: ReactNode;
  },
) {
  const { branding } = useShellContext().app;
  const [theme, setTheme] = useState(props.theme ?? branding?.colorScheme);
  const isSettled = Boolean(theme);

  useEffect(() => {
    if (!isSettled) void getTheme().then(setTheme);
  }, [isSettled]);

  if (!theme) return null;
  const { fontFamily, androidWeights, children } = props;
  const colorForScheme = (entry: ColorEntry) => entry[theme] || entry.default;
  return (
    <ThemeContext value={{ fontFamily, androidWeights, theme, colorForScheme }}>
      {children}
    </ThemeContext>
  );
}
