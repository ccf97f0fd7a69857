/*
 * Draws a short text in a coloured pill. The names in `size` and `color` select entries of two
 * tables, whose keys are also the types of these props, so a new entry extends the props by
 * itself. The size entry is split between the box and its text.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';

const { xs, s } = KitSpacing;
const radius = KitRadius;

/**
 * `fontSize` and `lineHeight` go to the text, all other fields to the box, so a field added here
 * becomes a style of the box.
 */
const sizes = {
  xs: { height: 10, paddingHorizontal: 2, borderRadius: 2, fontSize: 8, lineHeight: 'normal' },
  s: { height: 12, paddingHorizontal: xs, borderRadius: radius.s, fontSize: 10, lineHeight: 12 },
  m: { height: 18, paddingHorizontal: xs, borderRadius: radius.s, fontSize: 12, lineHeight: 18 },
  l: { height: 24, paddingHorizontal: s, borderRadius: radius.m, fontSize: 12, lineHeight: 14.4 },
} as const;

const colors = {
  default: { background: KitColors.N75, text: KitColors.N700 },
  blue: { background: KitColors.S100, text: KitColors.brand },
  red: { background: KitColors.R100, text: KitColors.R700 },
  green: { background: KitColors.G50, text: KitColors.G700 },
  yellow: { background: KitColors.Y100, text: KitColors.Y700 },
  dark: { background: KitColors.N10006, text: KitColors.N0 },
  white: { background: KitColors.N0, text: KitColors.N900 },
  live: { background: KitColors.R500, text: KitColors.N0 },
};

export interface KitBadgeProps {
  text?: string;
  color?: keyof typeof colors;
  size?: keyof typeof sizes;
  style?: StyleProp<ViewStyle>;
  /**
   * Each field has its own default, so passing only `fontWeight` keeps the capitalised text.
   */
  textStyle?: Pick<TextStyle, 'textTransform' | 'fontWeight'>;
}

/** A small label in a pill. */
export function KitBadge({
  text = '',
  color = 'default',
  size = 'm',
  style,
  textStyle: { textTransform = 'capitalize', fontWeight = '500' } = {},
}: KitBadgeProps) {
  // pages from the server may name a size or a colour that doesn't exist
  const { fontSize, lineHeight, ...pill } = sizes[size] ?? {};
  const { background, text: textColor } = colors[color] ?? {};
  // The order matters: `style` can override the height and padding of the size, but not the
  // centring or the background, which come after it.
  return (
    <View style={[pill, style, styles.pill, { backgroundColor: background }]}>
      <KitText
        semiBold // selects Android's font for the weight 500
        numberOfLines={1}
        color={textColor}
        fontSize={fontSize}
        lineHeight={lineHeight}
        fontWeight={fontWeight}
        style={{ textTransform }}>
        {text}
      </KitText>
    </View>
  );
}

const styles = StyleSheet.create({ pill: { justifyContent: 'center' } });
