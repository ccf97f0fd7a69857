/*
 * Wraps an `expo-video` player in the props and the handle that the rest of the player uses. Props
 * flow down through effects that play, pause and set the rate and sound; events of the native
 * player flow back up through the callbacks. `isLoaded` and `hasEnded` connect the two: the first
 * decides whether a position is known, the second whether playing must start over.
 */
import { useEventListener } from 'expo';
import { useVideoPlayer, type VideoPlayer, type VideoPlayerStatus, VideoView } from 'expo-video';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { isStream } from './fileExtension';
import type { PlayerVideoProps } from './PlayerVideoProps';

/** Plays videos and audio on phones, without controls. Another URL starts a new player. */
export const PlayerVideo = (props: PlayerVideoProps) =>
  props.uri ? <PhoneVideo key={props.uri} {...props} /> : null;

function PhoneVideo({
  ref,
  uri,
  extraSource,
  mediaType = 'video',
  playing = true,
  playbackRate = 1,
  muted = false,
  ...reports
}: PlayerVideoProps) {
  // The type is given for streams because their address may have no extension to tell it. It comes
  // last, so it also wins over `extraSource`.
  const source = { uri, ...extraSource, ...(isStream(uri!) && { contentType: 'hls' as const }) };
  const player = useVideoPlayer(source, setUp);
  const [isLoaded, setLoaded] = useState(false);
  const hasEnded = useRef(false);

  // An effect event reads the newest callbacks without being a dependency, so a new callback from
  // the parent doesn't play or pause again.
  const reportPlaying = useEffectEvent(() => (playing ? reports.onPlay : reports.onPause)?.());
  useEffect(() => {
    if (playing) {
      if (hasEnded.current) player.replay(); // `play` does nothing at the end of the media
      hasEnded.current = false;
      player.play();
    } else player.pause();
    // Reports the wish in the `playing` prop, also on the first render, and not what the native
    // player has reached.
    reportPlaying();
  }, [player, playing]);

  useEffect(() => {
    Object.assign(player, { playbackRate });
  }, [player, playbackRate]);

  useEffect(() => {
    Object.assign(player, { muted });
  }, [player, muted]);

  const reportLoadStart = useEffectEvent(() => reports.onLoadStart?.());
  // Runs on mount, and again when `reload` takes loaded media back to not loaded. Buffering leaves
  // `isLoaded` alone, so it isn't reported as a new load.
  useEffect(() => {
    if (!isLoaded) reportLoadStart();
  }, [isLoaded]);

  function reportStatus(status: VideoPlayerStatus) {
    // also the status of loaded media while it buffers
    if (status === 'loading') reports.onBufferStart?.();
    if (status === 'readyToPlay') reports.onBufferEnd?.();
    if (status === 'error') reports.onError?.({ kind: 'failed', message: 'The media failed' });
  }
  // The listener below only hears changes, so the status the player already has must be reported
  // once here.
  const reportFirstStatus = useEffectEvent(() => reportStatus(player.status));
  useEffect(() => reportFirstStatus(), [player]);
  // not as state: of two failures in a row, React could leave out the second one
  useEventListener(player, 'statusChange', ({ status }) => reportStatus(status));

  // Whether the media is live is reported before it is ready, so that `onReady` can rely on it.
  useEventListener(player, 'sourceLoad', ({ duration }) => {
    setLoaded(true);
    reports.onLiveDetected?.(player.isLive);
    reports.onReady?.({ duration });
  });
  useEventListener(player, 'timeUpdate', ({ currentTime, bufferedPosition }) =>
    reports.onProgress?.({ currentSeconds: currentTime, loadedSeconds: bufferedPosition }),
  );
  useEventListener(player, 'playToEnd', () => {
    hasEnded.current = true;
    reports.onEnd?.();
  });

  // The handle is renewed on each render, so its methods see the current `playing`, `isLoaded` and
  // callbacks.
  useImperativeHandle(ref, () => {
    const loaded = () => Math.max(0, player.bufferedPosition);
    // Clears `hasEnded` first: otherwise the next play after a seek from the end would replay from
    // the start. Both seek callbacks run within this call, around the new position.
    const seekTo = (seconds: number) => {
      hasEnded.current = false;
      reports.onSeeking?.();
      Object.assign(player, { currentTime: seconds });
      reports.onSeeked?.(seconds);
    };
    return {
      play: () => player.play(),
      pause: () => player.pause(),
      // no event tells this: "playingChange" also comes while the media loads
      isInterrupted: () => playing && !player.playing && player.status === 'readyToPlay',
      seekTo,
      getLatestSeekableTime: loaded,
      // With nothing buffered, `loaded()` is 0 and there is no seek, which would otherwise jump to
      // the start.
      seekToLatestBuffer: () => loaded() && seekTo(loaded()),
      getSecondsLoaded: loaded,
      getCurrentTimeInSeconds: () => (isLoaded ? player.currentTime : -1),
      getTotalDuration: () => player.duration,
      getVolume: () => player.volume,
      setVolume: volume => Object.assign(player, { volume }),
      setMute: isMuted => Object.assign(player, { muted: isMuted }),
      // The methods for quality and subtitles give neutral answers: empty lists, -1 for no level,
      // and selections that do nothing.
      getQualityLevels: () => [],
      getCurrentQualityLevel: () => -1,
      getCurrentQualityLabel: () => '',
      selectQualityLevel() {},
      isAutoQualityEnabled: () => false,
      getSubtitleTracks: () => [],
      selectSubtitleTrack() {},
      hasFullScreenSupport: () => true,
      presentFullscreenPlayer() {},
      dismissFullscreenPlayer() {},
      reload() {
        // Makes the position -1 until `sourceLoad` comes again.
        setLoaded(false);
        player.replaceAsync(source).catch(() => {}); // the status reports the failure
      },
    };
  });

  return (
    <VideoView
      player={player}
      nativeControls={false}
      contentFit={mediaType === 'audio' ? 'cover' : 'contain'}
      style={mediaType === 'audio' ? styles.hidden : StyleSheet.absoluteFill}
    />
  );
}

/**
 * Runs when the player is created. The interval of 0.25 seconds gives up to four progress reports
 * per second; at the library's default of 0 there would be none.
 */
function setUp(player: VideoPlayer) {
  Object.assign(player, {
    staysActiveInBackground: true,
    showNowPlayingNotification: true,
    timeUpdateEventInterval: 0.25,
    bufferOptions: { minBufferForPlayback: 5, preferredForwardBufferDuration: 10 },
  });
}

/**
 * Audio keeps its view mounted but takes no height.
 */
const styles = StyleSheet.create({ hidden: { width: '100%', height: 0, opacity: 0 } });
