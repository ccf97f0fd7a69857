/*
 * Lays out the player's controls for a television in three layers: a background, the title, play
 * button and timeline, and the action indicator on top. The defaults for what is shown depend on
 * whether the media is live and has started, and the host's overrides replace them.
 * `usePlayerControls` holds the visibility, focus and fast seek, and this component passes them
 * down. The refs in the props go to the timeline and the indicator, which the player can then
 * update directly.
 */
import { StyleSheet, View } from 'react-native';

import { AnimatedShow } from '~/kit/animation/AnimatedShow';
import { KitSpacing } from '~/kit/tokens';

import type { PlayerControlsProps } from '../controls/PlayerControlsProps';
import { BasicInfo, ControlsBackground, LiveIndicator } from '../controls/texts';
import { usePlayerControls } from '../controls/usePlayerControls';
import type { PlayerControlFlags } from '../KitPlayerProps';
import { ActionIndicator } from './ActionIndicator';
import { TvPlayerTimeline } from './TvPlayerTimeline';
import { TvPlayPauseControl } from './TvPlayPauseControl';

/**
 * The controls of a television, where a remote moves the focus. The host skips and seeks through the
 * handle of `KitPlayer`.
 */
export function TvControls(player: PlayerControlsProps) {
  const { data, isLive, playerTimelineRef, playerVideoRef, actionIndicatorRef } = player;
  const hasStarted = !player.isPrePlayPosterShowing; // until then, the poster has the title
  // The overrides come last, so they win over each default. Live media gets a centred play button
  // and no timeline, for instance, but an override of `timeline: true` brings the timeline back. A
  // key that is present with the value undefined replaces its default too.
  const flags: Partial<PlayerControlFlags> = {
    actionIndicator: !isLive,
    backgroundType: 'solid',
    basicInfo: hasStarted,
    centeredPlayPause: isLive,
    liveStatus: true,
    playPause: true,
    timeline: hasStarted && !isLive,
    volume: true,
    ...player.controlOverrides,
  };
  const controls = usePlayerControls(player, {
    hasVolume: Boolean(flags.volume),
    isTelevision: true,
  });
  // `isTimelineOnlyVisible` shows the background and the timeline while the title and the play
  // button stay hidden. The timeline then puts its time above the playhead.
  const { areControlsVisible, fastSeek, isTimelineOnlyVisible } = controls;

  // Built once and placed either in the middle or in the bottom row. The conditions for the two
  // places exclude each other through `centeredPlayPause`, so there are never two buttons that
  // compete for the focus. Focus and blur keep `focusedControl` up to date, with an empty string
  // for no control.
  const playPause = (
    <AnimatedShow show={areControlsVisible} keepElementSize>
      <TvPlayPauseControl
        isPlaying={player.isPlaying}
        trapFocusDirections={flags.playButtonTrapFocusDirections}
        onPress={controls.handleTogglePlay}
        onFocus={() => controls.setFocusedControl('playPause')}
        onBlur={() => controls.setFocusedControl('')}
      />
    </AnimatedShow>
  );
  return (
    <>
      <AnimatedShow
        show={hasStarted && (areControlsVisible || isTimelineOnlyVisible)}
        style={styles.cover}>
        <ControlsBackground type={flags.backgroundType} />
      </AnimatedShow>
      <View style={styles.content}>
        <AnimatedShow show={areControlsVisible} keepElementSize style={styles.row}>
          {flags.basicInfo && <BasicInfo title={data.title} subtitle={data.subtitle} />}
          {flags.liveStatus && isLive && <LiveIndicator />}
        </AnimatedShow>
        {flags.centeredPlayPause && !player.isLoading && (
          <View style={styles.middle}>{playPause}</View>
        )}
        <View style={[styles.row, styles.bottom]}>
          {flags.playPause && !flags.centeredPlayPause && playPause}
          {flags.timeline && (
            <AnimatedShow
              show={areControlsVisible || isTimelineOnlyVisible}
              keepElementSize
              style={styles.timeline}>
              <TvPlayerTimeline
                ref={playerTimelineRef}
                playerVideoRef={playerVideoRef}
                totalDurationSeconds={player.totalDurationSeconds}
                isShowingTooltipTime={!areControlsVisible && isTimelineOnlyVisible}
                isFastSeeking={fastSeek.isFastSeeking}
                fastSeekDirection={fastSeek.fastSeekDirection}
                fastSeekMultiplierText={fastSeek.fastSeekMultiplierText}
              />
            </AnimatedShow>
          )}
        </View>
      </View>
      <View style={styles.middle}>
        <ActionIndicator
          ref={actionIndicatorRef}
          isLoading={player.isLoading}
          onlyShowLoading={!flags.actionIndicator}
        />
      </View>
    </>
  );
}

/**
 * The layers cover the whole player, so `pointerEvents` matters: `box-none` lets presses through
 * the empty space of a layer but not through its children, and `none` takes the background out
 * altogether. Without them, the top layer would catch presses meant for the play button.
 */
const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  content: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'space-between',
    paddingHorizontal: 64,
    paddingVertical: KitSpacing.xxxl,
    pointerEvents: 'box-none',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xl },
  middle: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  bottom: { marginBottom: KitSpacing.l, paddingRight: 78 },
  timeline: { flex: 1 },
});
