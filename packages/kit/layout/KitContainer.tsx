import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { GetResponsiveEdgeSpacing, GetSizeClassV2, useSizeClass } from '../sizes/SizeClass';

/** In points: s for forms, m for texts, l for pictures. */
const maxWidths = { s: 480, m: 720, l: 1200 };

export type ContainerSize = keyof typeof maxWidths;

/**
 * The measures of the column, to align other content with it. The column has `padding` on both
 * sides while the window is too narrow for `maxWidth`.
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
  /** Makes the column only as high as its content. By default it fills the remaining height. */
  noFlex?: boolean;
  children?: ReactNode;
}

/** Centres the content of a screen in a column of limited width. */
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
