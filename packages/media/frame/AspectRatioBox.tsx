import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** Width divided by height. */
const AspectRatio = { wide: 16 / 9, banner: 480 / 173, square: 1 };

export type AspectRatioType = keyof typeof AspectRatio;

interface AspectRatioBoxProps {
  type?: AspectRatioType;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A frame as wide as its parent, in one of the formats of the media service's pictures. */
export const AspectRatioBox = ({ type = 'wide', style, children }: AspectRatioBoxProps) => (
  <View style={[styles.frame, { aspectRatio: AspectRatio[type] }, style]}>
    <View style={StyleSheet.absoluteFill}>{children}</View>
  </View>
);

const styles = StyleSheet.create({ frame: { width: '100%' } });
