/*
 * Turns the look props of a text into a React Native style. `getTextStyle` asks one helper each
 * for size, line height, colour, font and weight, and each helper returns its first matching rule,
 * so the order of the checks decides when props are combined. The theme affects only colour and
 * font. `withoutLook` is the counterpart: it removes the same props before the rest goes to
 * `Text`.
 */
import { Platform, type TextStyle } from 'react-native';

import { getSchemeColors } from '../schemeColors';
import type { ThemeContextValue } from '../ThemeContext';
import { KitColors } from '../tokenValues';
import { getMarginStyle, isMargin, type Margins } from '../utilities/margins';

export interface TextLook extends Margins {
  h1?: boolean;
  h2?: boolean;
  subtitle?: boolean;
  /**
   * Changes only the line height: it keeps 22 for large sizes too, unless a rule for headings
   * applies first.
   */
  body1?: boolean;
  fontSize?: number;
  /** "normal" is the font's own line height. */
  lineHeight?: number | 'normal';
  bold?: boolean;
  semiBold?: boolean;
  extraBold?: boolean;
  /** Ignored on Android, which has a font for each weight. */
  fontWeight?: TextStyle['fontWeight'];
  color?: string;
  black?: boolean;
  white?: boolean;
  brandColor?: boolean;
  gray?: boolean;
  serif?: boolean;
  fontFamily?: string;
  center?: boolean;
}

/**
 * A size of 0 counts as not set and falls through to the defaults.
 */
function sizeOf({ fontSize, h1, h2, subtitle }: TextLook) {
  return fontSize || (h1 && 22) || (h2 && 20) || (subtitle && 18) || 16;
}

function lineHeightOf({ lineHeight, fontSize, h1, h2, subtitle, body1 }: TextLook) {
  // Undefined leaves the height to the font.
  if (lineHeight) return lineHeight === 'normal' ? undefined : lineHeight;
  // Exact sizes count like headings, so a plain text of size 22 gets 30 as well.
  if (h1 || fontSize === 22) return 30;
  if (h2 || fontSize === 20) return 24;
  if (subtitle || body1) return 22;
  // From 24 on the height grows with the size: 24 gives 28.8, rounded down to 28.
  return fontSize && fontSize >= 24 ? Math.floor(fontSize * 1.2) : 22;
}

type Weights = ThemeContextValue['androidWeights'];

/** The font when neither the text nor the theme sets one. */
function defaultFontOf(look: TextLook, weights: Weights) {
  // Undefined means the system font on iOS. In browsers the text takes the font of the page.
  if (Platform.OS !== 'android') return Platform.OS === 'web' ? 'inherit' : undefined;
  const { h1, h2, extraBold, bold, semiBold } = look;
  // A weight that the theme lacks falls through to the next match and finally to `regular`. With
  // only `bold` and `regular`, an `h1` gets `regular`, unless it is also `bold`.
  const named =
    ((h1 || extraBold) && weights?.extraBold) ||
    ((h2 || bold) && weights?.bold) ||
    (semiBold && weights?.semiBold) ||
    weights?.regular;
  if (named) return named;
  // `h2` is tested before `bold`, so a bold `h2` gets "Roboto-Medium".
  if (h1 || extraBold) return 'Roboto-Black';
  if (h2 || semiBold) return 'Roboto-Medium';
  return bold ? 'Roboto-Bold' : undefined;
}

function fontOf(look: TextLook, theme: ThemeContextValue) {
  // Serif wins over both the text's own font and the theme's. Only Android needs a separate bold
  // file here, since the other platforms receive a `fontWeight`.
  if (look.serif) {
    const android = look.bold ? 'NotoSerif-Bold' : 'NotoSerif-Regular';
    return Platform.select({ ios: 'NewYorkMedium-Regular', android, default: 'inherit' });
  }
  return look.fontFamily || theme.fontFamily || defaultFontOf(look, theme.androidWeights);
}

/**
 * An explicit weight wins, then headings, so `h1` with `semiBold` still gives "800".
 */
function weightOf({ fontWeight, h1, h2, extraBold, bold, semiBold }: TextLook) {
  if (fontWeight) return fontWeight;
  if (h1 || extraBold) return '800';
  if (h2 || bold) return '700';
  return semiBold ? '600' : '400';
}

function colorOf(look: TextLook, { theme }: ThemeContextValue) {
  const { N0, N500, N900, brand } = KitColors;
  const colors = getSchemeColors(theme);
  if (look.color) return look.color;
  // The flags from here to `gray` give the same colour in each scheme. The colours after them
  // follow the theme.
  if (look.black) return N900;
  if (look.white) return N0;
  if (look.brandColor) return brand;
  if (look.gray) return N500;
  if (look.h1 || look.h2) return colors.text;
  if (look.subtitle) return colors.textSoft;
  return colors.textSecondary;
}

/**
 * Settings that don't apply are left out instead of being set to undefined, except for the line
 * height. Android gets no `fontWeight`, because there the name of the font already carries the
 * weight. Margins come last.
 */
export function getTextStyle(look: TextLook, theme: ThemeContextValue): TextStyle {
  const fontFamily = fontOf(look, theme);
  return {
    fontSize: sizeOf(look),
    lineHeight: lineHeightOf(look),
    color: colorOf(look, theme),
    ...(look.center && { textAlign: 'center' }),
    ...(fontFamily && { fontFamily }),
    ...(Platform.OS !== 'android' && { fontWeight: weightOf(look) }),
    ...getMarginStyle(look),
  };
}

/** All props of `TextLook`. The type makes sure that none is missing. */
const lookNames: Record<Exclude<keyof TextLook, keyof Margins>, true> = {
  h1: true,
  h2: true,
  subtitle: true,
  body1: true,
  fontSize: true,
  lineHeight: true,
  bold: true,
  semiBold: true,
  extraBold: true,
  fontWeight: true,
  color: true,
  black: true,
  white: true,
  brandColor: true,
  gray: true,
  serif: true,
  fontFamily: true,
  center: true,
};

/** The props for React Native's `Text`, without those of `TextLook`. */
export const withoutLook = <Props extends TextLook>(props: Props) =>
  Object.fromEntries(
    Object.entries(props).filter(([name]) => !(name in lookNames) && !isMargin(name)),
  ) as Omit<Props, keyof TextLook>;
