/*
 * Plays the stream of a broadcast and covers it with a countdown as long as it can't be played
 * yet. A hook polls the player every second, retries playback now and then, and decides between
 * the start time and what the player reports. Once the first progress arrives, polling ends for
 * good and the player is left to the user. The component turns that state into the controls, the
 * cover and the pausing of the shell's own player.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { dateFormats, dateFormatter } from '~/kit/dates';
import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';
import { useClock } from '~/kit/hooks/useClock';
import { hostPlatform } from '~/kit/host';
import { pauseMediaPlayer } from '~/kit/NativeHelpers';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitFontSize, KitSpacing } from '~/kit/tokens';
import { PlayerButton } from '~/player/controls/PlayerButton';
import { KitPlayer } from '~/player/KitPlayer';
import type { KitPlayerRefHandle, PlayerControlFlags } from '~/player/KitPlayerProps';
import { calcTimeDiff, LiveCountdown } from '~/player/poster/LiveCountdown';
import { parseVideoOutputs } from '~/player/video/parseVideoOutputs';

import { isLiveStatus, type LiveStream } from './liveStream';

/**
 * The shortest time between two attempts to play; the state of the player is read more often than
 * that.
 */
const retryMs = 10_000;

/**
 * Used wherever the universal player is off, which includes every platform but the web.
 */
const legacyControls: Partial<PlayerControlFlags> = {
  hotkeys: false,
  settings: false,
  skipBackward: false,
  skipForward: false,
  timeline: false,
  volume: false,
  legacyLiveChat: true,
};

/** The countdown covers the controls, so the keyboard must not reach them. */
const countdownControls = { ...legacyControls, fullscreen: false, playPause: false };

interface LiveStreamPlayerProps {
  item?: LiveStream;
  isSmall: boolean;
  onFullscreen(isFullscreen: boolean): void;
}

export function LiveStreamPlayer({ item, isSmall, onFullscreen }: LiveStreamPlayerProps) {
  const { t } = useTranslation('media');
  const { app } = useShellContext();
  const { back } = useRouter();
  const universalPlayer = useFeatureFlag(UNLEASH_TOGGLES.MEDIA_UNIVERSAL_PLAYER_IN_WEBSHELL);
  // Without an item or a broadcast, both are undefined; the stream then doesn't count as counting
  // down unless isLiveStatus accepts undefined.
  const { status, start_at } = item?._embedded?.broadcast ?? {};
  const { player, hasBegun, isWaiting, onProgress } = useEarlyStart(start_at);
  const [isPaused, setPaused] = useState(false);

  // a sermon in the shell's small player would sound at the same time
  const isPlaying = hasBegun && !isPaused;
  // Runs each time playback starts or resumes, because the user may have started the other player
  // during a pause.
  useEffect(() => {
    if (isPlaying) void pauseMediaPlayer();
  }, [isPlaying]);

  // The hooks must stay above this point, as the next lines can return early and React needs the
  // same hooks in each render.
  const url = parseVideoOutputs(item);
  if (!url) {
    // phones have no other way back
    return hostPlatform === 'web' ? null : (
      <View style={styles.dismiss}>
        <PlayerButton icon="chevron-down" label={t('dismiss')} frameless onPress={back} />
      </View>
    );
  }

  const isLive = isLiveStatus(status);
  // A recording never gets the countdown, even while its player is still loading.
  const isCountingDown = isLive && isWaiting;
  // Until the flag is ready, the legacy controls are used.
  const isUniversal =
    hostPlatform === 'web' && universalPlayer.isReady && universalPlayer.isEnabled;
  // In controlOverrides, the later spread wins, so the countdown's set must come last to switch
  // off the controls of either player.
  return (
    <>
      <KitPlayer
        ref={player}
        autoPlay
        featureInfo
        branding={app.branding}
        controlOverrides={{
          ...(isUniversal ? { settings: !isLive, legacyLiveChat: false } : legacyControls),
          ...(isCountingDown && countdownControls),
        }}
        data={{
          appKey: app.appKey,
          mediaItemShortCode: item?.short_code ?? '',
          title: item?.title ?? '',
          subtitle: start_at && dateFormatter(start_at, dateFormats.time),
          url,
        }}
        isFullHeight={!isSmall}
        isLive={isLive}
        onDismiss={back}
        onFullscreen={onFullscreen}
        onPause={() => setPaused(true)}
        onPlay={() => setPaused(false)}
        onProgress={onProgress}
      />
      {isCountingDown && (
        // leaves the title and the button to go back visible
        <View style={styles.waiting}>
          <LiveCountdown
            broadcastStartTime={start_at}
            broadcastStatus="scheduled"
            showLiveOnDate={!isSmall}
            numberFontSize={KitFontSize.xxl}
            style={styles.countdown}
          />
        </View>
      )}
    </>
  );
}

/** Before a stream begins, it can't be loaded. This tries again until it plays for the first time. */
function useEarlyStart(startAt?: string) {
  const player = useRef<KitPlayerRefHandle>(null);
  const [hasBegun, setBegun] = useState(false);
  /** Unknown until the player has tried to load the stream. */
  const [isAvailable, setAvailable] = useState<boolean>();
  // Matters only until the player has answered; after that, isAvailable decides.
  const isEarly = useClock(() => calcTimeDiff(startAt) > 0, isAvailable === undefined);

  useEffect(() => {
    // Once the stream has played, no timer may run: its play() would undo a pause by the user.
    if (hasBegun) return;
    // The first retry waits too, since autoPlay already makes the first attempt.
    let nextRetry = Date.now() + retryMs;
    const timer = setInterval(() => {
      const state = player.current?.getPlayerState();
      // Skips ticks where the player isn't mounted yet or is already playing; in the second case
      // onProgress will end the polling.
      if (!state || state.isPlaying) return;
      setAvailable(state.totalDuration > 0); // a loaded stream waits for a press on "Play"
      // Availability is updated each second, playback only every ten. Mounted at 0 s, the ticks up
      // to 9 s stop here, the one at about 10 s calls play(), and the next call comes at about 20
      // s.
      if (Date.now() < nextRetry) return;
      nextRetry = Date.now() + retryMs;
      player.current!.play();
    }, 1000);
    return () => clearInterval(timer);
  }, [hasBegun]);

  // The player's answer beats the clock. If the start time has passed but the duration is still 0,
  // isAvailable is false and the countdown stays. If a stream loads five minutes early,
  // isAvailable is true and the countdown goes.
  return {
    player,
    hasBegun,
    isWaiting: !hasBegun && (isAvailable === undefined ? isEarly : !isAvailable),
    onProgress(seconds: number) {
      // A report of 0 seconds isn't playback yet. hasBegun is never set back, so a later stall
      // doesn't bring the countdown back.
      if (seconds > 0) setBegun(true);
    },
  };
}

const styles = StyleSheet.create({
  dismiss: { alignItems: 'flex-start', padding: KitSpacing.l },
  waiting: {
    position: 'absolute',
    top: 72,
    bottom: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: KitColors.N1000,
  },
  countdown: { paddingTop: 0, paddingBottom: KitSpacing.l },
});
