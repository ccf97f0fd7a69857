/*
 * Draws the date and the rank that can lie over a picture. Both take their font sizes from one
 * table, chosen by an indicator size, and derive their line heights from the font size. The badge
 * wraps the plain date in a dark square that it scales with the picture.
 */
import {
  Platform,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { IndicatorSize } from '../constants';
import { dateFormats, dateFormatter } from '../dates';
import { KitText } from '../text/KitText';
import { KitColors } from '../tokens';

/** Font sizes. */
const sizes = {
  [IndicatorSize.Small]: { month: 10, day: 24, position: 32 },
  [IndicatorSize.Medium]: { month: 16, day: 38.4, position: 40 },
  [IndicatorSize.Large]: { month: 22, day: 52.8, position: 60 },
  [IndicatorSize.ExtraLarge]: { month: 32, day: 76.8, position: 80 },
};

/**
 * No size means small, and a value that isn't in the table falls back to small too.
 */
const sizesOf = (size?: IndicatorSize) => sizes[size ?? IndicatorSize.Small] ?? sizes.small;

interface DateIndicatorProps {
  date: string;
  /** Default: the time zone of the device. */
  timeZone?: string;
  size?: IndicatorSize;
  monthColor?: string;
  dayColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** A date, with the month above the day. */
export function DateIndicator({
  date,
  timeZone,
  size,
  monthColor = KitColors.N0,
  dayColor = KitColors.N0,
  style,
}: DateIndicatorProps) {
  // Month and day are formatted separately, so both need the same time zone to belong to the same
  // date. Medium gives line heights of 16 * 1.2 = 19.2 and 38.4 * 1.1 = 42.24.
  const { month, day } = sizesOf(size);
  return (
    <View style={[style, styles.centred]}>
      <KitText bold numberOfLines={1} fontSize={month} lineHeight={month * 1.2} color={monthColor}>
        {dateFormatter(date, dateFormats.shortMonth, timeZone).toUpperCase()}
      </KitText>
      <KitText numberOfLines={1} fontSize={day} lineHeight={day * 1.1} color={dayColor}>
        {dateFormatter(date, dateFormats.twoDigitDay, timeZone)}
      </KitText>
    </View>
  );
}

/**
 * The height alone sets both sides of the square, whatever the width of the picture: a height of
 * 100 gives 88.9 by 88.9. The other props go on to the date.
 */
type DateBadgeProps = Pick<DateIndicatorProps, 'date' | 'timeZone' | 'size'> & {
  pictureHeight: number;
};

/** A date in the lower right corner of a picture. */
export const DateBadge = ({ pictureHeight, ...day }: DateBadgeProps) => (
  <View style={[styles.badge, { width: 0.889 * pictureHeight, height: 0.889 * pictureHeight }]}>
    <DateIndicator {...day} />
  </View>
);

interface PositionIndicatorProps {
  position: number | string;
  size?: IndicatorSize;
  /** Default: white with a shadow, which is readable on any picture. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** A rank as a large number. */
export function PositionIndicator({ position, size, color, style }: PositionIndicatorProps) {
  // Counts characters, because a rank may be a string. At medium size 99 keeps the font size 40,
  // while 100 shrinks to 40 * 0.7 = 28.
  const isLong = String(position).length > 2;
  const fontSize = sizesOf(size).position * (isLong ? 0.7 : 1);
  // The centring comes after `style`, so a caller can position the rank but not align it
  // differently. A caller's own colour also removes the shadow.
  return (
    <View style={[style, styles.centred]}>
      <KitText
        bold
        numberOfLines={1}
        fontSize={fontSize}
        lineHeight={fontSize * 1.2}
        color={color ?? KitColors.N0}
        style={!color && shadow}>
        {position}
      </KitText>
    </View>
  );
}

/**
 * The web gets the CSS shorthand, which needs the cast to pass as a TextStyle. Other platforms use
 * the separate shadow props.
 */
const shadow = Platform.select<TextStyle>({
  web: { textShadow: '0 0 8px rgb(0 0 0 / 60%)' } as object,
  default: { textShadowColor: KitColors.N10006, textShadowRadius: 8 },
});

/**
 * The badge is positioned absolutely, so the view around it decides which corner it sits in and
 * whether it is clipped.
 */
const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: KitColors.N10006,
  },
});
