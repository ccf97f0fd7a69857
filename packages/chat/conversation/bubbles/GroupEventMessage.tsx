/*
 * Shows a group event that was shared in a message: its picture, title and dates, and a note once
 * it has ended. The card width is worked out first, because the picture's height and the size
 * asked of the image service follow from it. The event comes from the message data, and a press
 * passes it on unchanged to the function from useOpenGroupEvent.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { readMessageData } from '~/chatCore/sdk/messageData';
import { EventImage } from '~/events/EventImage';
import { useOpenGroupEvent } from '~/groups/useOpenGroupEvent';
import { ImageServiceType } from '~/kit/constants';
import { dateFormatRange } from '~/kit/dates/range';
import { useClock } from '~/kit/hooks/useClock';
import { hostPlatform } from '~/kit/host';
import { KitText } from '~/kit/KitComponents';
import { useSizeClass, WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { createImageUrl, parseImageUrl } from '~/kit/utilities/images';

import { BubblePressable } from './BubblePressable';
import type { BubbleProps } from './BubbleProps';
import { getEventEnd, hasEnded, type SharedGroupEvent } from './groupEvent';

/**
 * Below WindowSizeMin.L the card takes three quarters of the column, otherwise a fixed 400 points.
 * A containerWidth of 395 gives Math.round(296.25) = 296. Websites compare the current window
 * width, other platforms the smallest one.
 */
function useCardWidth(containerWidth: number) {
  const { windowWidth, smallestWindowWidth } = useSizeClass();
  const width = hostPlatform === 'web' ? windowWidth : smallestWindowWidth;
  return width < WindowSizeMin.L ? Math.round(containerWidth * 0.75) : 400;
}

/** A group event. A press opens its page, also in previews of the message. */
export function GroupEventMessage({ message, containerWidth }: BubbleProps) {
  const { t } = useTranslation('groups');
  const colors = useSchemeColors();
  const width = useCardWidth(containerWidth);
  // A card 400 points wide gets a picture 250 points high.
  const height = width / 1.6;

  // A message without an event yields an empty object, so the reads below give undefined instead
  // of throwing, and startDate becomes an empty string.
  const event: SharedGroupEvent = readMessageData(message).groupEvent ?? {};
  const { title, start_at: startDate = '', all_day: allDay, timezone } = event;
  // Only the first embedded image counts. Without an id, the spread on EventImage adds neither
  // customWidth nor customHeight.
  const imageId = event._embedded?.images?.[0]?.id;
  const endDate = getEventEnd(event);
  // The check is passed as a function, which leaves it to useClock when to evaluate it.
  const isOver = useClock(() => hasEnded(event));
  const open = useOpenGroupEvent('chat');

  return (
    <BubblePressable
      role="link"
      hasMenuOnWeb
      onPress={() => open(event)}
      style={[styles.bubble, { borderColor: colors.border }]}>
      <EventImage
        url={parseImageUrl(createImageUrl(imageId), width, height, ImageServiceType.ImageJpeg)}
        date={startDate}
        timezone={timezone}
        {...(imageId && { customWidth: width, customHeight: height })}
      />
      <View style={{ maxWidth: width }}>
        <KitText bold color={colors.text} numberOfLines={1}>
          {title}
        </KitText>
        <KitText fontSize={14}>{dateFormatRange({ startDate, endDate, timezone, allDay })}</KitText>
      </View>
      {isOver && (
        <View style={[styles.ended, { width, backgroundColor: colors.fill }]}>
          <KitText fontSize={14}>{t('endedEventText')}</KitText>
        </View>
      )}
    </BubblePressable>
  );
}

/**
 * The note about the end is given the full card width, and its maxWidth keeps it from sticking out
 * of a narrower bubble.
 */
const styles = StyleSheet.create({
  bubble: {
    maxWidth: '100%',
    gap: KitSpacing.s,
    marginTop: KitSpacing.xs,
    paddingLeft: KitSpacing.m,
    borderLeftWidth: 3,
  },
  ended: { maxWidth: '100%', padding: KitSpacing.s, borderRadius: KitRadius.m },
});
