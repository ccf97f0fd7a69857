import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { GetResponsiveEdgeSpacing, GetSizeClassV2, useSizeClass } from '../sizes/SizeClass';

/** A form, a page of text, a page of pictures. */
const maxWidths = { s: 480, m: 720, l: 1200 };

export type ContainerSize = keyof typeof maxWidths;

/**
 * The column's measures, for sections that stand beside it. While the window is too narrow for the
 * greatest width, `padding` is left on both sides.
 */
export function useContainerWidth(windowWidth: number, size: ContainerSize) {
  const maxWidth = maxWidths[size];
  const padding = GetResponsiveEdgeSpacing(GetSizeClassV2(windowWidth));
  const available = windowWidth - 2 * padding;
  const isMaxWidthActive = available >= maxWidth;
  return { width: isMaxWidthActive ? maxWidth : available, maxWidth, padding, isMaxWidthActive };
}

interface KitContainerProps {
  size: ContainerSize;
  style?: StyleProp<ViewStyle>;
  /** As high as its content; otherwise the column fills the remaining height. */
  noFlex?: boolean;
  children?: ReactNode;
}

/** The content of a full screen, centred and never too wide to read. */
export function KitContainer({ size, style, noFlex, children }: KitContainerProps) {
  const { windowWidth } = useSizeClass();
  const { maxWidth, padding, isMaxWidthActive } = useContainerWidth(windowWidth, size);
  const sides = isMaxWidthActive ? { maxWidth } : { paddingHorizontal: padding };
  return <View style={[styles.column, !noFlex && styles.fill, sides, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  column: { width: '100%', alignSelf: 'center' },
  fill: { flex: 1 },
});
