import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';

import { askShell } from '~/kit/askShell';
import { addNativeListener } from '~/kit/nativeEvents';
import { NativeTopBarStyle } from '~/kit/ShellAction';
import { type ColorEntry, useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';

/** `light` is the colour for a light bar. Transparent bars may have colours of their own. */
export interface TopBarColors extends ColorEntry {
  transparentOnDark?: string;
  transparentOnLight?: string;
}

interface TopBarTheme {
  topBarStyle?: NativeTopBarStyle;
  colorForTopBarScheme(colors: TopBarColors): string | undefined;
}

const TopBarThemeContext = createContext<TopBarTheme>({ colorForTopBarScheme: () => undefined });

/** Returns colours that stand out against the shell's top bar. */
export const useTopBarThemeContext = () => useContext(TopBarThemeContext);

/** Black on a light bar, white on a dark one. */
export const barIconColors: TopBarColors = { light: KitColors.N1000, dark: KitColors.N0 };

/** Which colours count for a style of the bar, the most fitting first. Others follow the app's scheme. */
const choices: Partial<Record<NativeTopBarStyle, (keyof TopBarColors)[]>> = {
  dark: ['dark', 'default'],
  light: ['light', 'default'],
  transparent: ['transparentOnDark', 'dark', 'default'],
  transparentOnDark: ['transparentOnDark', 'dark', 'default'],
  transparentOnLight: ['transparentOnLight', 'light', 'default'],
};

interface WrapperProps {
  initialTopBarStyle?: NativeTopBarStyle;
  children?: ReactNode;
}

/** Follows the style of the shell's top bar, which changes with the screen below it. */
export function TopBarThemeContextWrapper({ initialTopBarStyle, children }: WrapperProps) {
  const { colorForScheme } = useThemeContext();
  const [topBarStyle, setStyle] = useState(initialTopBarStyle);

  useEffect(() => {
    askShell<NativeTopBarStyle | undefined>(undefined, (shell, resolve) =>
      shell.getCurrentPrimaryTopBarStyle(resolve),
    ).then(
      style => style && setStyle(style),
      () => {}, // the bar keeps the style of the start
    );
    return addNativeListener('TopBarStyleChanged', event => setStyle(event.style));
  }, []);

  function colorForTopBarScheme(colors: TopBarColors) {
    const names = topBarStyle && choices[topBarStyle];
    if (names) return names.map(name => colors[name]).find(Boolean);
    const { default: other, light = other, dark = other } = colors;
    return colorForScheme({ light, dark }) || other;
  }
  return (
    <TopBarThemeContext value={{ topBarStyle, colorForTopBarScheme }}>
      {children}
    </TopBarThemeContext>
  );
}
