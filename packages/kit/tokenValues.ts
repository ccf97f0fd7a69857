/**
 * Import these values from `tokens.ts`. This file is for code that runs in browsers before React Native
 * has loaded, and draws the first words of a page.
 */

/**
 * The only source of colours, distances, radii, sizes and shadows. N are neutrals from white to
 * black, A accents, G greens, R reds, S a pale tint of the brand colour, Y yellows.
 *
 * These colours are the same on light and dark screens. Most screens should use `useSchemeColors`,
 * which has a light and a dark colour for each purpose.
 */
export const KitColors = {
  A1: '#fb6132',
  A2: '#ea2e6d',
  A3: '#a22bb6',
  A4: '#6438bc',
  A5: '#2470FF',
  A6: '#2b9af3',
  A7: '#00bbd4',
  A8: '#0293b0',
  A9: '#8fc559',
  A10: '#ffc108',
  N0: '#FFFFFF',
  N25: '#FAFBFC',
  N50: '#F5F6F7',
  N75: '#F2F3F5',
  N100: '#EDEEF0',
  N150: '#E1E2E6',
  N200: '#C8CACF',
  N300: '#B8BABF',
  N400: '#999B9E',
  N500: '#747578',
  N600: '#525254',
  N700: '#434445',
  N800: '#323233',
  N900: '#222222',
  N1000: '#000000',
  N10006: '#00000099',
  G50: '#D4F2E2',
  G300: '#42C97F',
  G3001A: '#42C97F1A',
  G700: '#227748',
  R100: '#FEE5EC',
  R500: '#F90143',
  R700: '#C31443',
  S100: '#EDEFFF',
  Y100: '#FFEBC7',
  Y700: '#806000',
  brand: '#4f63ff',
  facebook: '#1877f2',
  prayer: '#0197A7',
} as const;

export const KitSpacing = {
  xxs: 2,
  xs: 4,
  s: 8,
  m: 12,
  l: 18,
  xl: 24,
  xxl: 36,
  xxxl: 48,
  xxxxl: 72,
  xxxxxl: 96,
} as const;

/** An enum, for lookups in both directions: `KitFontSize.xxl` is 24, `KitFontSize[24]` is "xxl". */
export enum KitFontSize {
  xxs = 8,
  xs = 12,
  s = 14,
  m = 16,
  l = 18,
  xl = 20,
  xxl = 24,
  xxxl = 28,
  xxxxl = 36,
}

/** `full` turns a square into a circle, and a rectangle into a pill. */
export const KitRadius = { none: 0, s: 4, m: 8, l: 12, xl: 16, full: 1000 } as const;

/** The shadows of browsers. */
export const boxShadows = {
  s: 'rgb(0 0 0 / 6%) 0px 1px 3px 0px, rgb(0 0 0 / 4%) 0px 1px 1px 0px',
  m: 'rgb(0 0 0 / 6%) 0px 3px 10px 0px, rgb(0 0 0 / 4%) 0px 1px 2px 0px',
  l: 'rgb(0 0 0 / 6%) 0px 5px 15px 0px, rgb(0 0 0 / 4%) 0px 1px 2px 0px',
  xl: 'rgb(0 0 0 / 8%) 0px 10px 25px 0px, rgb(0 0 0 / 4%) 0px 1px 3px 0px',
  xxl: 'rgb(0 0 0 / 10%) 0px 15px 35px 0px, rgb(0 0 0 / 4%) 0px 2px 6px 0px',
} as const;
