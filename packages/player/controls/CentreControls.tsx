/*
 * Shows one of three things over the middle of the video: nothing, the choice between resuming and
 * starting over, or play/pause with the skip buttons around it. A failure adds a message below the
 * buttons and leaves play in place, because pressing it tries to load the media again.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitRadius, KitSpacing } from '~/kit/tokens';

import { asksToResume } from './asksToResume';
import { PlayPauseControl, SkipBackwardControl, SkipForwardControl } from './buttons';
import type { ControlsRegion } from './ControlsRegion';
import { ResumePlayControl } from './ResumePlayControl';

/** The large buttons in the middle. */
export function CentreControls({ player, controls, flags, layout }: ControlsRegion) {
  // Called before the returns below, since React needs the same hooks in each render.
  const { t } = useTranslation('error');
  // Compared with false, because flags may be missing: an undefined playPause still shows the
  // buttons.
  if (!player.mediaUrl || flags.playPause === false) return null;
  if (asksToResume(player)) {
    return (
      <View style={styles.middle}>
        <ResumePlayControl
          onPlay={controls.handleStartOver}
          onResume={controls.handleResume}
          progress={player.previousTimestamp}
        />
      </View>
    );
  }
  const size = layout.isNarrow ? 'small' : 'medium';
  // The duration of a live stream is 0 until its edge is known, so the skip buttons wait for it.
  const canSkip = player.totalDurationSeconds > 0;
  return (
    <View style={[styles.middle, { gap: layout.isNarrow ? KitSpacing.m : KitSpacing.xl }]}>
      {flags.skipBackward && canSkip && (
        <SkipBackwardControl size={size} onPress={controls.skipBackward} />
      )}
      <View style={player.isLoading && styles.loading}>
        <PlayPauseControl
          size={size}
          isPlaying={player.isPlaying}
          onPress={controls.handleTogglePlay}
        />
      </View>
      {flags.skipForward && canSkip && (
        <SkipForwardControl size={size} onPress={controls.skipForward} />
      )}
      {player.hasFailed && (
        <View style={styles.failure}>
          <KitText white semiBold center style={styles.message}>
            {t('errorMessage')}
          </KitText>
        </View>
      )}
    </View>
  );
}

/**
 * With box-none, presses between the buttons reach the area behind them. The message is positioned
 * absolutely, so it doesn't move the buttons. It starts 44 points under the middle, while a medium
 * PlayerButton reaches 32 down on the web and 34 elsewhere.
 */
const styles = StyleSheet.create({
  middle: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  // the loader shows here. The button stays mounted, because it may have the keyboard focus
  loading: { opacity: 0 },
  failure: {
    position: 'absolute',
    top: '50%',
    right: 0,
    left: 0,
    alignItems: 'center',
    marginTop: 44,
  },
  message: {
    paddingHorizontal: KitSpacing.m,
    paddingVertical: KitSpacing.xs,
    borderRadius: KitRadius.s,
    backgroundColor: '#000000b3',
  },
});
