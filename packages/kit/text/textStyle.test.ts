/*
 * Tests how `getTextStyle` turns a look and a theme into sizes, colours and fonts. Sizes and
 * colours are compared on every platform, while the font cases are chosen by the platform that
 * runs the tests.
 */
import { Platform } from 'react-native';

import type { ThemeContextValue } from '../ThemeContext';
import { KitColors } from '../tokens';
import { getTextStyle, type TextLook } from './textStyle';

/**
 * Has no scheme, font or weights, so the results come from the defaults alone.
 */
const noTheme: ThemeContextValue = { colorForScheme: () => undefined };
const dark: ThemeContextValue = { theme: 'dark', colorForScheme: entry => entry.dark };

// The rows pin the order of the rules. 28 × 1.2 is 33.6, rounded down to 33. A size of 22 gives 30
// even with `h2`, and `subtitle` keeps 22 although its size of 24 would otherwise give 28.
test.each<[TextLook, number, number]>([
  [{}, 16, 22],
  [{ fontSize: 14 }, 14, 22],
  [{ fontSize: 30 }, 30, 36],
  [{ fontSize: 28 }, 28, 33],
  [{ h2: true, fontSize: 22 }, 22, 30],
  [{ h1: true, fontSize: 16 }, 16, 30],
  [{ subtitle: true, fontSize: 24 }, 24, 22],
])('%j has the font size %i and the line height %i', (look, fontSize, lineHeight) =>
  expect(getTextStyle(look, noTheme)).toMatchObject({ fontSize, lineHeight }),
);

test('a text without a colour gets one that fits the scheme', () => {
  const colors = (theme: ThemeContextValue) =>
    [{ h1: true }, { subtitle: true }, {}].map(look => getTextStyle(look, theme).color);
  expect(colors(noTheme)).toEqual([KitColors.N900, KitColors.N900, KitColors.N500]);
  expect(colors(dark)).toEqual([KitColors.N0, KitColors.N100, KitColors.N400]);
  // An explicit colour flag wins over the colour of a heading.
  expect(getTextStyle({ h1: true, brandColor: true }, dark).color).toBe(KitColors.brand);
});

/**
 * A theme with only a regular font uses it for headings too, rather than falling back to Roboto.
 */
const fonts: [string, TextLook, object, ThemeContextValue?][] = {
  ios: [
    ['the system font', { bold: true }, { fontWeight: '700' }],
    [
      'serif',
      { serif: true, bold: true },
      { fontFamily: 'NewYorkMedium-Regular', fontWeight: '700' },
    ],
  ],
  android: [
    ['a font for each weight', { h2: true, bold: true }, { fontFamily: 'Roboto-Medium' }],
    [
      'the only font that the theme has',
      { h1: true },
      { fontFamily: 'Inter' },
      { ...noTheme, androidWeights: { regular: 'Inter' } },
    ],
    [
      "the theme's family",
      { h1: true },
      { fontFamily: 'Inter' },
      { ...noTheme, fontFamily: 'Inter' },
    ],
  ],
  web: [["the page's font", { extraBold: true }, { fontFamily: 'inherit', fontWeight: '800' }]],
}[Platform.OS as string]! as never;

test.each(fonts)('%s', (_, look, font, theme = noTheme) => {
  const { fontFamily, fontWeight } = getTextStyle(look, theme);
  // The JSON round trip drops undefined values, such as the family of the system font on iOS.
  expect(JSON.parse(JSON.stringify({ fontFamily, fontWeight }))).toEqual(font);
});
