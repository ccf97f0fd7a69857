/*
 * Wraps its children in a bordered container. The caller's style comes after the default one, so
 * it can add a layout, as `ContactBox` does, or override the padding and colours.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

/** A white box with a border. */
export const Box = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[styles.box, style]}>{children}</View>
);

const styles = StyleSheet.create({
  box: {
    padding: KitSpacing.l,
    borderWidth: 1,
    borderColor: KitColors.N150,
    borderRadius: KitRadius.xl,
    backgroundColor: KitColors.N0,
  },
});
