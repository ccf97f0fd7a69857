/*
 * Draws a progress bar as a filled view inside a track. It has no state or animation, so a new
 * `percentage` shows at once.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitColors } from '../tokens';

interface KitProgressProps {
  /** From 0 to 100. */
  percentage?: number;
  /** Style of the filled part. */
  percentageStyle?: StyleProp<ViewStyle>;
  /** Style of the track behind it. */
  progressContainerStyle?: StyleProp<ViewStyle>;
}

/**
 * The fill is relative to the track: 25 covers a quarter of it at any width. The value is not
 * clamped, but the track hides what goes beyond 100.
 */
export const KitProgress = ({
  percentage = 0,
  percentageStyle,
  progressContainerStyle,
}: KitProgressProps) => (
  <View style={[styles.track, progressContainerStyle]}>
    <View style={[styles.bar, { width: `${percentage}%` }, percentageStyle]} />
  </View>
);

/**
 * The bar has its own height of 4, so a taller track needs a matching `percentageStyle`. Otherwise
 * the bar stays at the bottom edge.
 */
const styles = StyleSheet.create({
  track: {
    width: '100%',
    height: 4,
    justifyContent: 'flex-end',
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: KitColors.N100,
  },
  bar: { height: 4, backgroundColor: KitColors.brand },
});
