/*
 * Draws the seek bar and turns pointer movements into a time. Places are kept as fractions from 0
 * to 1 and become seconds only for texts, aria values and onDragEnd. While the user drags, the bar
 * follows the pointer instead of the video, and the seek is asked for once, on release. Otherwise
 * the bar follows the position that usePlayerVideoCurrentTime gives; the parent can ask for a new
 * reading through the ref.
 */
import { type Ref, type RefObject, useImperativeHandle, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitFontSize, KitRadius, KitSpacing } from '~/kit/tokens';

import type { PlayerVideoHandle } from '../../video/PlayerVideoProps';
import { usePlayerVideoCurrentTime } from '../../video/usePlayerVideoCurrentTime';
import type { PlayerTimelineRefHandle } from '../PlayerControlsProps';
import { noScrolling, sliderHandlers } from '../sliderHandlers';
import { formatTooltipDuration } from './formatTime';

interface PlayerTimelineProps {
  ref: Ref<PlayerTimelineRefHandle>;
  playerVideoRef: RefObject<PlayerVideoHandle | null>;
  /** Of a live stream: its live edge. */
  totalDurationSeconds: number;
  /** Colour of the played part. */
  color: string;
  isLive: boolean;
  /** Playback is at the live edge. */
  isWatchingLive: boolean;
  onDragStart(): void;
  /** Called with the chosen time, in seconds. */
  onDragEnd(seconds: number): void;
}

/** The seek bar, with the time under the pointer. */
export function PlayerTimeline({
  ref,
  playerVideoRef,
  totalDurationSeconds: total,
  color,
  isLive,
  isWatchingLive,
  onDragStart,
  onDragEnd,
}: PlayerTimelineProps) {
  const { t } = useTranslation('media');
  const { currentTime, secondsLoaded, updateTime } = usePlayerVideoCurrentTime(playerVideoRef, 250);
  // A fraction, and undefined when nobody drags. Test for undefined and not for a falsy value, as
  // 0 is the start of the bar.
  const [dragged, setDragged] = useState<number>();
  const [hovered, setHovered] = useState<number>();
  useImperativeHandle(ref, () => ({ updateTime, fastSeekUpdate() {} }));

  const isDragging = dragged !== undefined;
  // A drag wins over hovering, so there is only one bubble.
  const pointed = dragged ?? hovered;
  const isAtEdge = isLive && isWatchingLive && !isDragging;
  // At the live edge the bar is held full, even if the position is a little behind the total.
  // Otherwise a drag comes first, then the position: 50 of 200 seconds gives 0.25.
  const played = isAtEdge ? 1 : (dragged ?? fractionOf(currentTime, total));
  // A transition during a drag would make the bar trail behind the pointer.
  const smooth = !isDragging && glide;

  const slider = sliderHandlers({
    onStart: onDragStart,
    // Clears the hovered place, so that an old bubble doesn't come back there when the drag ends.
    onDrag(fraction) {
      setDragged(fraction);
      setHovered(undefined);
    },
    // The seek comes first, so the new reading is taken after it. Only then is the dragged place
    // given up, and the bar follows the video again.
    onEnd(fraction) {
      onDragEnd(fraction * total);
      updateTime();
      setDragged(undefined);
    },
    onHover: setHovered,
  });
  // For a live stream the bubble counts back from the edge: at 0.75 of 200 seconds it shows the
  // time for 50 seconds with a minus sign.
  return (
    <View
      {...slider}
      role="slider"
      tabIndex={0}
      aria-label={t('timeline')}
      aria-valuemin={0}
      aria-valuemax={Math.floor(total)}
      aria-valuenow={Math.floor(played * total)}
      aria-valuetext={formatTooltipDuration(played * total)}
      style={[styles.strip, noScrolling]}>
      <View style={styles.track}>
        <View
          style={[styles.bar, styles.loaded, { width: percent(fractionOf(secondsLoaded, total)) }]}
        />
        <View style={[styles.bar, { width: percent(played), backgroundColor: color }, smooth]} />
      </View>
      <View style={[styles.playhead, { left: percent(played) }, smooth]} />
      {pointed === undefined ? null : (
        <View style={[styles.bubble, { left: percent(pointed) }]}>
          <KitText white fontSize={KitFontSize.m}>
            {isLive
              ? `-${formatTooltipDuration((1 - pointed) * total)}`
              : formatTooltipDuration(pointed * total)}
          </KitText>
        </View>
      )}
    </View>
  );
}

/**
 * Before the length is known, 0 / 0 gives NaN, which passes through min and max; the final "|| 0"
 * turns it into 0. Positions beyond the total give 1.
 */
const fractionOf = (seconds: number, total: number) =>
  Math.min(1, Math.max(0, seconds / total)) || 0;
const percent = (fraction: number) => `${fraction * 100}%` as const;

/** Between two readings of the position, the bar moves on smoothly. */
const glide = {
  transitionProperty: 'width, left',
  transitionDuration: '100ms',
  transitionTimingFunction: 'ease-out',
} as ViewStyle;

/**
 * The track cuts off its bars at the rounded ends, so playhead and bubble lie outside it in the
 * strip. The playhead's margin of -9 is half its width, which centres it on its place. The 25 in
 * the bubble's bottom is the height of the strip; change both together.
 */
const styles = StyleSheet.create({
  strip: { flex: 1, height: 25, justifyContent: 'center', cursor: 'pointer' },
  track: { height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: '#ffffff66' },
  bar: { position: 'absolute', height: 4 },
  loaded: { backgroundColor: '#ffffff80' },
  playhead: {
    position: 'absolute',
    width: 18,
    height: 18,
    marginLeft: -9,
    borderRadius: 9,
    backgroundColor: KitColors.N0,
  },
  bubble: {
    position: 'absolute',
    bottom: 25 + KitSpacing.s,
    paddingHorizontal: KitSpacing.m,
    paddingVertical: KitSpacing.xs,
    borderRadius: KitRadius.full,
    backgroundColor: '#000000cc',
    pointerEvents: 'none',
    transform: [{ translateX: '-50%' }],
  },
});
