/*
 * Lays out the lower bar of the player from the region that the parent passes in. Flags and width
 * decide which buttons appear, and the name of the open popup stays with the parent, which hears
 * of changes through onOpenPopup. A drag on the timeline has a fixed order: its start pauses the
 * video and remembers whether it played, and its end seeks, works out whether the viewer is at the
 * live edge, and plays on if needed.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { DURATION } from '~/kit/animation/durations';
import { KitSpacing } from '~/kit/tokens';

import { FullscreenControl } from './buttons';
import type { ControlsRegion } from './ControlsRegion';
import { SettingsControl } from './settings/SettingsControl';
import type { Subtitles } from './settings/useSubtitles';
import { LiveIndicator, LiveTag } from './texts';
import { PlayerTimeline } from './timeline/PlayerTimeline';
import { PlayerTimestamps } from './timeline/PlayerTimestamps';
import { VolumeControl } from './volume/VolumeControl';

/** The timeline, and the small buttons beside it. In a small player they are below it. */
export function BottomControls({
  player,
  controls,
  flags,
  layout,
  openPopup,
  onOpenPopup,
  subtitles,
}: ControlsRegion & { subtitles: Subtitles }) {
  const { isLive, playerTimelineRef, playerVideoRef: video, totalDurationSeconds } = player;
  const { live } = controls;
  // A ref, because the value has to last from the start of a drag to its end, through renders, and
  // nothing on screen depends on it.
  const wasPlaying = useRef(false);

  // Made before the early return below, since both layouts show it.
  const fullscreen = flags.fullscreen && player.canFillScreen && player.mediaUrl && (
    <FullscreenControl
      isFullscreen={player.isFullscreen}
      toggleFullscreen={player.onToggleFullscreen}
    />
  );
  if (isLive && flags.legacyLiveChat) {
    return (
      <View style={[styles.bottom, styles.row]}>
        <LiveIndicator />
        {fullscreen}
      </View>
    );
  }

  // The playing state must be read before the pause, or the end of the drag could find false and
  // leave the video paused. During the drag the viewer doesn't count as watching live, wherever
  // the thumb is.
  function startDrag() {
    player.onSeekStart();
    live.setIsWatchingLive(false);
    wasPlaying.current = player.isPlaying;
    video.current?.pause();
  }
  // A video that was paused before the drag stays paused after it.
  function endDrag(seconds: number) {
    player.onSeekTo(seconds);
    live.setIsWatchingLive(live.isAtLiveEdge(seconds));
    if (wasPlaying.current) video.current?.play();
  }
  // The volume slider grows with the player: above a height of 250 it is 150 long, at 200 it is
  // (200 - 36) / 250 * 150 = 98.4, and at 100 the result of 38.4 is raised to the minimum of 50.
  const { height } = player.playerContainerDimensions;

  // A column only between 320 and 640 points: a tiny player drops the timestamps, volume and
  // settings, so the rest fits in one row. Without a timeline, or while the duration is 0, an
  // empty flexible view takes its place.
  return (
    <View style={[styles.bottom, layout.isCompact && !layout.isTiny ? styles.column : styles.row]}>
      {flags.timeline && totalDurationSeconds > 0 ? (
        <PlayerTimeline
          ref={playerTimelineRef}
          playerVideoRef={video}
          totalDurationSeconds={totalDurationSeconds}
          color={layout.color}
          isLive={isLive}
          isWatchingLive={live.isWatchingLive}
          onDragStart={startDrag}
          onDragEnd={endDrag}
        />
      ) : (
        <View style={styles.space} />
      )}
      <View style={styles.row}>
        {flags.timeline && !layout.isTiny && (
          <PlayerTimestamps
            playerVideoRef={video}
            totalDurationSeconds={totalDurationSeconds}
            isLive={isLive}
          />
        )}
        <View style={styles.buttons}>
          {isLive && <LiveTag isLive={live.isWatchingLive} onPress={live.goLive} />}
          {flags.volume && !layout.isTiny && (
            <VolumeControl
              volume={controls.volume}
              isMuted={controls.isMuted}
              onUpdateVolume={controls.handleVolumeChange}
              onUpdateMute={controls.handleMutechange}
              isOpen={openPopup === 'volume'}
              onOpen={onOpenPopup('volume')}
              openDelay={openPopup === 'settings' ? DURATION.m : 0}
              sliderHeight={height > 250 ? 150 : Math.max(50, ((height - 36) / 250) * 150)}
              sliderColor={layout.color}
            />
          )}
          {flags.settings && !layout.isTiny && (
            <SettingsControl
              player={player}
              controls={controls}
              subtitles={subtitles}
              isOpen={openPopup === 'settings'}
              onOpen={onOpenPopup('settings')}
              isCompact={layout.isCompact}
            />
          )}
          {fullscreen}
        </View>
      </View>
    </View>
  );
}

/**
 * The automatic left margin pushes the buttons to the right end, also when there are no timestamps
 * beside them.
 */
const styles = StyleSheet.create({
  // the icons, not their round areas, are in line with the edges of the timeline
  bottom: { position: 'absolute', right: 0, bottom: -10, left: 0 },
  space: { flex: 1 },
  column: { alignItems: 'stretch' },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m },
  buttons: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto', marginRight: -12 },
});
