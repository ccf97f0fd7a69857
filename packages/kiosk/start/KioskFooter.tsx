/*
 * Lays its children in a row over the lower edge of the parent, on a gradient from transparent to
 * white. The white is solid from 40% of the height, which is 80 in a footer of 200.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { GetResponsiveEdgeSpacing, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

interface KioskFooterProps {
  /**
   * Applied last, so it can override the position and the padding.
   */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A row at the lower edge, under which a list fades out. */
export const KioskFooter = ({ style, children }: KioskFooterProps) => (
  <LinearGradient
    colors={['rgba(255, 255, 255, 0)', '#fff']}
    locations={[0, 0.4]}
    style={[
      styles.footer,
      { paddingHorizontal: GetResponsiveEdgeSpacing(useSizeClass().sizeClassV2) },
      style,
    ]}>
    {children}
  </LinearGradient>
);

/**
 * `box-none` lets touches between the children through to the list. With `space-between`, a single
 * child sits at the left.
 */
const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: KitSpacing.xxl,
    pointerEvents: 'box-none',
  },
});
