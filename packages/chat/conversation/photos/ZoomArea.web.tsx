/*
 * Centres the picture and takes the same props as the touch version, but never calls onSwipeDown.
 */
import { StyleSheet, View } from 'react-native';

import type { ZoomAreaProps } from './ZoomArea';

/** Browsers zoom by themselves. */
export const ZoomArea = ({ children }: ZoomAreaProps) => (
  <View style={styles.area}>{children}</View>
);

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
