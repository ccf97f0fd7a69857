/*
 * Draws a bar that is divided into coloured parts, and a legend that wraps below it. Both go
 * through the same segments in the same order, and the colour links a part to its entry. The bar
 * is hidden from screen readers, so the legend has to say everything in text.
 */
import { StyleSheet, View } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';

/**
 * `label` is also the key in both lists, so it has to be unique within a chart.
 */
interface Segment {
  /**
   * A weight, not a percentage: 1, 3 and 4 fill an eighth, three eighths and half of the bar. If
   * all are 0, only the background shows.
   */
  value: number;
  color: string;
  label: string;
  /** Shown beside the label. */
  labelValue: number | string;
}

/** Shows the parts of a whole, one beside the other, and below them what they are. */
export const StackedBar = ({ segments }: { segments: Segment[] }) => (
  <View style={styles.chart}>
    <View aria-hidden style={styles.bar}>
      {segments.map(({ value, color, label }) => (
        <View key={label} style={{ flexGrow: value, backgroundColor: color }} />
      ))}
    </View>
    <View style={styles.legend}>
      {segments.map(({ color, label, labelValue }) => (
        <View key={label} style={styles.entry}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <KitText fontSize={14} color={KitColors.N700}>
            {`${label} ${labelValue}`}
          </KitText>
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  chart: { gap: KitSpacing.s },
  bar: {
    flexDirection: 'row',
    height: 8,
    borderRadius: KitRadius.s,
    overflow: 'hidden',
    backgroundColor: KitColors.N100,
  },
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: KitSpacing.l },
  entry: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xs },
  dot: { width: 8, height: 8, borderRadius: KitRadius.full },
});
