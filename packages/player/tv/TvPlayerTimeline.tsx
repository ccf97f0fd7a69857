/*
 * Draws the bar, the playhead and the times of a video that a remote controls. The parent sends
 * time through the ref: `updateTime` concerns the position of the video, and `fastSeekUpdate` sets
 * a preview that only counts during a fast seek. The playhead and the text use the preview then,
 * while the filled part of the bar stays at the video's position. The time appears either in a
 * bubble above the playhead or in a row below the bar, never in both.
 */
import { type Ref, type RefObject, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitFontSize, KitRadius, KitSpacing } from '~/kit/tokens';
import { formatDuration } from '~/kit/utilities/formatDuration';

import type { PlayerTimelineRefHandle } from '../controls/PlayerControlsProps';
import type { PlayerVideoHandle } from '../video/PlayerVideoProps';
import { usePlayerVideoCurrentTime } from '../video/usePlayerVideoCurrentTime';

interface TvPlayerTimelineProps {
  ref: Ref<PlayerTimelineRefHandle>;
  playerVideoRef: RefObject<PlayerVideoHandle | null>;
  /**
   * While this is 0, the bar is left out and dashes stand for the remaining time.
   */
  totalDurationSeconds: number;
  /** Shows the time above the playhead instead of below the bar. */
  isShowingTooltipTime: boolean;
  isFastSeeking: boolean;
  fastSeekDirection: 'forward' | 'backward';
  fastSeekMultiplierText: string;
}

/** The timeline of a television. During a fast seek, the playhead runs ahead of the video. */
export function TvPlayerTimeline({
  ref,
  playerVideoRef,
  totalDurationSeconds: total,
  isShowingTooltipTime,
  isFastSeeking,
  fastSeekDirection,
  fastSeekMultiplierText,
}: TvPlayerTimelineProps) {
  const { currentTime, updateTime } = usePlayerVideoCurrentTime(playerVideoRef);
  const [preview, setPreview] = useState(0);
  useImperativeHandle(ref, () => ({ updateTime, fastSeekUpdate: setPreview }));

  // Negative times count as 0, since a player can give -1 as its position before the media has
  // loaded.
  const shown = Math.max(0, isFastSeeking ? preview : currentTime);
  // 30 of 120 seconds gives `25%`. A total of 0 gives `0%` instead of a division by zero. In a
  // fast seek from 30 to a preview of 60, the bar is filled to 25% and the playhead stands at 50%.
  const percentOf = (seconds: number) =>
    `${total ? Math.max(0, seconds / total) * 100 : 0}%` as const;
  const text = { white: true, fontSize: KitFontSize.l } as const;
  return (
    <View style={styles.timeline}>
      {total > 0 && (
        <View style={styles.track}>
          <View style={[styles.played, { width: percentOf(currentTime) }]} />
          <View style={[styles.playhead, { left: percentOf(shown) }]}>
            {(isFastSeeking || isShowingTooltipTime) && (
              <View style={styles.bubble}>
                <KitText {...text}>{formatDuration(shown)}</KitText>
              </View>
            )}
            <View style={styles.dot} />
            {isFastSeeking && (
              <View style={styles.speed}>
                {fastSeekDirection === 'backward' && <SeekIcon name="seek-backward" />}
                <KitText {...text} semiBold>
                  {fastSeekMultiplierText}
                </KitText>
                {fastSeekDirection === 'forward' && <SeekIcon name="seek-forward" />}
              </View>
            )}
          </View>
        </View>
      )}
      {!isShowingTooltipTime && !isFastSeeking && (
        <View style={styles.times}>
          <KitText {...text}>{formatDuration(shown)}</KitText>
          <KitText {...text}>{total ? formatDuration(total - shown) : '––:––'}</KitText>
        </View>
      )}
    </View>
  );
}

/**
 * Stands on the side the seek goes to: before the speed for backward, after it for forward.
 */
const SeekIcon = ({ name }: { name: 'seek-backward' | 'seek-forward' }) => (
  <KitIcon name={name} size={18} color={KitColors.N0} />
);

/**
 * The playhead has no width, so a box of 200 that starts at -100 has its middle exactly on it. The
 * bubble overrides both values: it is as wide as its text and moves back by half of its own width.
 */
const centred = { position: 'absolute', width: 200, left: -100, alignItems: 'center' } as const;

/**
 * The dot's offsets centre it on the playhead: 18 high from -7 puts its middle at 2, half of the
 * bar's height of 4, and -9 is half of its width.
 */
const styles = StyleSheet.create({
  timeline: { flex: 1, justifyContent: 'center' },
  track: { height: 4, borderRadius: 2, backgroundColor: '#ffffff66' },
  played: { height: 4, borderRadius: 2, backgroundColor: KitColors.N0 },
  playhead: { position: 'absolute', width: 0, height: 4 },
  dot: {
    position: 'absolute',
    top: -7,
    left: -9,
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: KitColors.N0,
  },
  bubble: {
    ...centred,
    bottom: KitSpacing.l,
    width: 'auto',
    left: 0,
    paddingHorizontal: KitSpacing.m,
    paddingVertical: KitSpacing.xs,
    borderRadius: KitRadius.full,
    backgroundColor: '#000000cc',
    transform: [{ translateX: '-50%' }],
  },
  speed: {
    ...centred,
    top: KitSpacing.l,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: KitSpacing.xs,
  },
  times: {
    position: 'absolute',
    top: '100%',
    marginTop: KitSpacing.s,
    right: 0,
    left: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
});
