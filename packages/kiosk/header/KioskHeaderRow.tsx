import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { headerHeight } from './CheckInNav';

interface KioskHeaderRowProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The first row of the staff pages, which have no other header. */
export const KioskHeaderRow = ({ style, children }: KioskHeaderRowProps) => (
  <View style={[styles.row, style]}>{children}</View>
);

const styles = StyleSheet.create({
  row: { minHeight: headerHeight, flexDirection: 'row', alignItems: 'center' },
});
