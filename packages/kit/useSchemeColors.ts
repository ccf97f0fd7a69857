import { useThemeContext } from './ThemeContext';
import { KitColors } from './tokens';

const { N0, N100, N200, N400, N500, N800, N900, N1000 } = KitColors;

/** The colours that blocks share, as the page's scheme has them. */
export function useSchemeColors() {
  const { colorForScheme } = useThemeContext();
  const choose = (light: string, dark: string) => colorForScheme({ light, dark }) ?? light;
  return {
    page: choose(N0, N1000),
    /** Black on white, and the other way round. */
    strongest: choose(N1000, N0),
    text: choose(N900, N0),
    secondaryText: choose(N500, N400),
    /** Of lines, of buttons, and of boxes whose picture isn't there yet. */
    neutral: choose(N100, N900),
    /** Of a neutral button under a finger. */
    pressed: choose(N200, N800),
  };
}
