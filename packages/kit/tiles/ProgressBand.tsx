/*
 * Draws a gradient along the bottom of a positioned parent, with the duration above a thin
 * progress bar. The caller decides whether there is progress to show.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { KitProgress } from '../controls/KitProgress';
import { KitColors, KitSpacing } from '../tokens';
import { DurationLabel } from './DurationLabel';

/**
 * These styles come after the defaults and so override them. In the order below they reach the
 * gradient, the duration label, the track and the filled part of the bar.
 */
export interface ProgressBandStyles {
  progressWrapperStyle?: StyleProp<ViewStyle>;
  mediaDurationStyle?: StyleProp<ViewStyle>;
  progressContainerStyle?: StyleProp<ViewStyle>;
  percentageStyle?: StyleProp<ViewStyle>;
}

/**
 * Without a duration, or with 0, the label is left out and the bar stays.
 */
interface ProgressBandProps extends ProgressBandStyles {
  /** How much the user has played, from 0 to 100. */
  percentage: number;
  /** In milliseconds. */
  duration?: number;
}

/** The playback progress of a media item, over the lower edge of its picture. */
export const ProgressBand = ({ percentage, duration, ...styleOf }: ProgressBandProps) => (
  <LinearGradient
    colors={['#00000000', '#00000026']}
    style={[styles.band, styleOf.progressWrapperStyle]}>
    {duration ? (
      <DurationLabel duration={duration} wrapperStyle={styleOf.mediaDurationStyle} />
    ) : null}
    <KitProgress
      percentage={percentage}
      progressContainerStyle={[styles.track, styleOf.progressContainerStyle]}
      percentageStyle={[styles.bar, styleOf.percentageStyle]}
    />
  </LinearGradient>
);

/**
 * The band has a fixed height and pushes its content to the bottom, so the bar keeps its place
 * with or without a label. Track and bar share a height of 3: change both together.
 */
const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 44,
    justifyContent: 'flex-end',
  },
  track: {
    width: 'auto',
    height: 3,
    marginHorizontal: KitSpacing.s,
    marginBottom: KitSpacing.s,
    backgroundColor: '#ffffff66',
  },
  bar: { height: 3, backgroundColor: KitColors.N0 },
});
