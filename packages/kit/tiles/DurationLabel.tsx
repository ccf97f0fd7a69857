import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import { formatDuration } from '../utilities/formatDuration';

interface DurationLabelProps {
  /** In milliseconds. The label is empty for a negative number. */
  duration?: number;
  wrapperStyle?: StyleProp<ViewStyle>;
}

/** The duration of a media item, for a corner of its picture. */
export const DurationLabel = ({ duration = 0, wrapperStyle }: DurationLabelProps) => (
  <View style={[styles.badge, wrapperStyle]}>
    <KitText white fontSize={12} lineHeight={16} fontWeight="500">
      {duration >= 0 ? formatDuration(duration / 1000) : ''}
    </KitText>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-end',
    paddingHorizontal: KitSpacing.xs,
    marginRight: KitSpacing.s,
    marginBottom: KitSpacing.s,
    borderRadius: KitRadius.s,
    backgroundColor: KitColors.N10006,
  },
});
