/*
 * Draws a square page with the month in a band on top and the day of the month below. Both texts
 * are formatted from the same date and time zone, so they agree on the day. `size` sets the side
 * of the square and selects the fonts that fit it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { dateFormats, dateFormatter } from '../dates';
import { KitText } from '../text/KitText';
import { KitColors, KitRadius } from '../tokens';

/**
 * The line heights must fit the square. For `m`, a side of 36 less 2 for the borders leaves 34;
 * the month takes 10 plus 2 of padding, so the day's 18 fits into the remaining 22.
 */
const texts = {
  m: {
    month: { fontSize: 8, lineHeight: 10, bold: true },
    day: { fontSize: 14, lineHeight: 18, bold: true },
  },
  l: {
    month: { fontSize: 12, lineHeight: 18, bold: true },
    day: { fontSize: 24, lineHeight: 26, extraBold: true },
  },
};

interface KitCalendarIconProps {
  date?: Date | string;
  /** Time zone for the date, such as that of the event's place. Default: the device's. */
  timezone?: string | null;
  size?: 'm' | 'l';
  style?: StyleProp<ViewStyle>;
}

/** A small calendar page with month and day, for items that have a date but no picture. */
export function KitCalendarIcon({ date, timezone, size = 'm', style }: KitCalendarIconProps) {
  const side = size === 'm' ? 36 : 64;
  return (
    <View style={[styles.leaf, { width: side, height: side }, style]}>
      <View style={styles.month}>
        <KitText white center {...texts[size]?.month}>
          {dateFormatter(date, dateFormats.shortMonth, timezone).toUpperCase()}
        </KitText>
      </View>
      <View style={styles.day}>
        <KitText black center {...texts[size]?.day}>
          {dateFormatter(date, dateFormats.dayOfMonth, timezone)}
        </KitText>
      </View>
    </View>
  );
}

export default KitCalendarIcon;

/**
 * Without `overflow: 'hidden'` the two coloured areas would cover the rounded corners.
 */
const styles = StyleSheet.create({
  leaf: {
    borderWidth: 1,
    borderColor: KitColors.N100,
    borderRadius: KitRadius.m,
    overflow: 'hidden',
  },
  month: { paddingVertical: 1, backgroundColor: KitColors.N900 },
  day: { flex: 1, justifyContent: 'center', backgroundColor: KitColors.N0 },
});
