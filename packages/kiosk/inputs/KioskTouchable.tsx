/*
 * Gives even a short text the touch height of 54 and centres it; the caller's `style` comes last,
 * so it adds to these defaults or overrides them one by one.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native';

import { touchHeight } from './KioskButton';

interface KioskTouchableProps {
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A pressable area around a text, as high as a button. */
export const KioskTouchable = ({ style, ...props }: KioskTouchableProps) => (
  <TouchableOpacity role="button" {...props} style={[styles.area, style]} />
);

const styles = StyleSheet.create({
  area: { height: touchHeight, alignItems: 'center', justifyContent: 'center' },
});
