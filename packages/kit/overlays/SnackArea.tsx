import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitSpacing } from '../tokens';

interface SnackAreaProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Stacks messages at the bottom edge. Touches beside them reach the screen below. */
export const SnackArea = ({ style, children }: SnackAreaProps) => (
  <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, styles.area, style]}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  area: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingHorizontal: KitSpacing.l,
  },
});
