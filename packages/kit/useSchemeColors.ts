import { type Theme, useThemeContext } from './ThemeContext';
import { KitColors } from './tokens';

const { N0, N100, N200, N300, N400, N500, N800, N900, N1000, R500 } = KitColors;

/** Colours by what they are for, each for light and for dark screens. */
const schemeColors = {
  /** Pages and cards. */
  background: { light: N0, dark: N1000 },
  /** Neutral buttons and badges, and the place of a picture that has not loaded yet. */
  fill: { light: N100, dark: N900 },
  /** What has `fill`, while it is pressed. */
  fillPressed: { light: N200, dark: N800 },
  /** Rows and icons, while they are pressed. */
  pressed: { light: N100, dark: N900 },
  /** Lines between rows and around boxes. */
  border: { light: N100, dark: N900 },
  /** Lines between long texts. */
  borderStrong: { light: N300, dark: N500 },

  /** Titles, and most icons. */
  text: { light: N900, dark: N0 },
  /** Black or white, for an icon or a title that stands alone. */
  textStrong: { light: N1000, dark: N0 },
  /** Links, subtitles, and the labels of neutral buttons. */
  textSoft: { light: N900, dark: N100 },
  /** Running text and details. `KitText` takes it by itself. */
  textSecondary: { light: N500, dark: N400 },
  /** Details of scripture and media. */
  textMuted: { light: N500, dark: N300 },
  textDisabled: { light: 'rgba(0,0,0,0.4)', dark: 'rgba(255,255,255,0.4)' },

  /** What is wrong, and what deletes. */
  danger: { light: R500, dark: R500 },
};

export type SchemeColors = { [Name in keyof typeof schemeColors]: string };

const choose = (theme: Theme) =>
  Object.fromEntries(
    Object.entries(schemeColors).map(([name, color]) => [name, color[theme]]),
  ) as SchemeColors;

const chosen = { light: choose('light'), dark: choose('dark') };

/** For functions that are no hooks. A root without a scheme is light. */
export const getSchemeColors = (theme?: Theme) => chosen[theme === 'dark' ? 'dark' : 'light'];

/**
 * The colours of the screen's scheme: `const colors = useSchemeColors()`, then `colors.text`. Inside
 * `OnWhite` they are those of light screens.
 */
export const useSchemeColors = () => getSchemeColors(useThemeContext().theme);
