/*
 * Shows the top of an event page: picture, title, subtitle and the formatted dates. The picture
 * needs the measured width of the view, so it comes in a second pass: the first render has none,
 * `onLayout` stores the width, and the next render asks the feed helper for an image that fits.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { dateFormatRange } from '~/kit/dates/range';
import { KitImage, KitText } from '~/kit/KitComponents';
import { KitFontSize, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import {
  type EventDetailFeed,
  getEventSchedule,
  getEventScheduleTimezone,
  getImagePropsFromEvent,
} from './eventFeed';

/** The picture of an event, its title, and when it takes place. */
export function EventHeader({ eventDetail }: { eventDetail: EventDetailFeed }) {
  const colors = useSchemeColors();
  // 0 means not measured yet.
  const [width, setWidth] = useState(0);
  const { title, subtitle } = eventDetail;
  // A picture that appears makes the view higher and triggers `onLayout` again, but with the same
  // width, so the state doesn't change and there is no endless loop.
  const image = width ? getImagePropsFromEvent(eventDetail, width) : undefined;
  // May be missing; the line with the dates is then left out.
  const schedule = getEventSchedule(eventDetail);
  return (
    <View
      testID="eventDetailHeader"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {image && (
        <View style={styles.shadow}>
          <KitImage
            source={image}
            style={{ width: image.width, height: image.height, borderRadius: KitRadius.m }}
          />
        </View>
      )}
      <KitText
        bold
        role="heading"
        fontSize={KitFontSize.xl}
        color={colors.textStrong}
        marginTop={KitSpacing.s}>
        {title}
      </KitText>
      {subtitle ? (
        <KitText color={colors.textSoft} marginTop={KitSpacing.xs}>
          {subtitle}
        </KitText>
      ) : null}
      {schedule && (
        <KitText fontSize={KitFontSize.s} marginTop={KitSpacing.xs}>
          {dateFormatRange({
            startDate: schedule.startDate,
            endDate: schedule.endDate,
            allDay: schedule.allDay,
            timezone: getEventScheduleTimezone(schedule),
          })}
        </KitText>
      )}
    </View>
  );
}

/**
 * The wrapper has the same radius as the picture, so the shadow follows its round corners.
 */
const styles = StyleSheet.create({ shadow: { borderRadius: KitRadius.m, ...KitShadow.m } });
