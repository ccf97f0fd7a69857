import type { Theme } from './ThemeContext';
import { KitColors } from './tokenValues';

const { N0, N50, N100, N200, N300, N400, N500, N800, N900, N1000, R500 } = KitColors;

/** Colours by purpose, each for light and dark screens. */
const schemeColors = {
  /** Pages and cards. */
  background: { light: N0, dark: N1000 },
  /** Neutral buttons, badges, and placeholders of pictures that are loading. */
  fill: { light: N100, dark: N900 },
  /** Elements with the colour `fill`, while they are pressed. */
  fillPressed: { light: N200, dark: N800 },
  /** Background of rows while the mouse is over them. */
  hovered: { light: N50, dark: N900 },
  /** Background of rows and icons while they are pressed. */
  pressed: { light: N100, dark: N900 },
  /** Lines between rows and around boxes. */
  border: { light: N100, dark: N900 },
  /** Lines between long texts. */
  borderStrong: { light: N300, dark: N500 },

  /** Titles, and most icons. */
  text: { light: N900, dark: N0 },
  /** Pure black or white, for single icons and titles. */
  textStrong: { light: N1000, dark: N0 },
  /** Links, subtitles, and the labels of neutral buttons. */
  textSoft: { light: N900, dark: N100 },
  /** Body text and details. The default colour of `KitText`. */
  textSecondary: { light: N500, dark: N400 },
  /** Details of scripture and media. */
  textMuted: { light: N500, dark: N300 },
  textDisabled: { light: 'rgba(0,0,0,0.4)', dark: 'rgba(255,255,255,0.4)' },

  /** Errors, and buttons that delete something. */
  danger: { light: R500, dark: R500 },
};

export type SchemeColors = { [Name in keyof typeof schemeColors]: string };

const pickColors = (theme: Theme) =>
  Object.fromEntries(
    Object.entries(schemeColors).map(([name, color]) => [name, color[theme]]),
  ) as SchemeColors;

const colorsByTheme = { light: pickColors('light'), dark: pickColors('dark') };

/** For functions that can't use hooks. Default: the colours of light screens. */
export const getSchemeColors = (theme?: Theme) =>
  colorsByTheme[theme === 'dark' ? 'dark' : 'light'];
