/*
 * Renders one video element, steers it from props and passes its events on as callbacks. A new
 * `uri` or a `reload` closes the old media and opens the new one with `openMedia`, whose result
 * stays in a ref for the imperative handle. Effects run in the order in which they are declared,
 * so the media is opened before playback is tried. Effect events let listeners that are added once
 * use the latest props and callbacks.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';

import { type OpenMedia, openMedia, tracksOf } from './openMedia';
import type { PlaybackError, PlayerVideoProps } from './PlayerVideoProps';
import { useSubtitleText } from './useSubtitleText';

/** The browser's video element. iPhones can make only the element itself fullscreen. */
type VideoElement = HTMLVideoElement & {
  webkitSupportsFullscreen?: boolean;
  webkitEnterFullscreen?(): void;
  webkitExitFullscreen?(): void;
};

/** Plays videos and audio, without controls. */
export function PlayerVideo({
  ref,
  uri,
  mediaType = 'video',
  playing = true,
  playbackRate = 1,
  muted = false,
  ...reports
}: PlayerVideoProps) {
  const video = useRef<VideoElement>(null);
  const media = useRef<OpenMedia>(undefined);
  // Undefined for a recording, and until a stream has reported its first edge. A ref, because a
  // moving edge needs no new render.
  const liveEdge = useRef<number>(undefined);
  const [attempt, setAttempt] = useState(0);

  // Reports live only when it changes, but the duration each time once the metadata is there. If
  // the edge goes from undefined to 120 and then to 126, `onLiveDetected` is called once, with
  // true.
  const onLiveEdge = useEffectEvent((seconds: number | undefined) => {
    const isLive = seconds !== undefined;
    if (isLive !== (liveEdge.current !== undefined)) reports.onLiveDetected?.(isLive);
    liveEdge.current = seconds;
    const { readyState } = video.current!;
    if (readyState) reports.onDurationChange?.(durationOf(video.current!, seconds));
  });
  const onError = useEffectEvent((kind: PlaybackError['kind'], message: string) =>
    reports.onError?.({ kind, message }),
  );

  useEffect(() => {
    if (!uri) return;
    liveEdge.current = undefined;
    media.current = openMedia(video.current!, uri, {
      onLiveEdge: seconds => onLiveEdge(seconds),
      onFail: message => onError('failed', message),
    });
    // React runs this before it opens the next media. In the other order, `close` would remove the
    // `src` that the new media has just set.
    return () => media.current?.close();
  }, [uri, attempt]);

  const playOrPause = useEffectEvent(() => {
    if (!playing) return video.current!.pause();
    video.current!.play().catch((error: Error) => {
      // the promise also rejects when a pause or another URL interrupts the start
      if (error.name === 'NotAllowedError') onError('refused', error.message);
    });
  });
  // `uri` is a dependency because new media must be started even if `playing` stays the same.
  useEffect(() => {
    if (uri) playOrPause();
  }, [uri, playing]);

  useEffect(() => {
    // Also covers `reload`, which changes neither `uri` nor `playing`, so the effect above doesn't
    // run.
    const element = video.current!;
    // loading media pauses the element without an event
    const restorePlayback = () => playOrPause();
    element.addEventListener('loadedmetadata', restorePlayback);
    return () => element.removeEventListener('loadedmetadata', restorePlayback);
  }, []);

  useEffect(() => {
    // loading other media resets the rate to the default one
    video.current!.defaultPlaybackRate = playbackRate;
    video.current!.playbackRate = playbackRate;
  }, [playbackRate]);

  useEffect(() => {
    video.current!.muted = muted;
  }, [muted]);

  useSubtitleText(video, text => reports.onSubtitles?.(text));

  const onNativeFullscreen = useEffectEvent((isFullscreen: boolean) => {
    // iPhones show only the video itself, so the browser must draw the subtitles
    for (const track of tracksOf(video.current!)) {
      // A disabled track wasn't chosen and stays off. A hidden one still reports its cues, which
      // `useSubtitleText` needs; while it is showing, that hook leaves it out.
      if (track.mode !== 'disabled') track.mode = isFullscreen ? 'showing' : 'hidden';
    }
    reports.onNativeFullscreen?.(isFullscreen);
  });
  useEffect(() => {
    const element = video.current!;
    const began = () => onNativeFullscreen(true);
    const ended = () => onNativeFullscreen(false);
    element.addEventListener('webkitbeginfullscreen', began);
    element.addEventListener('webkitendfullscreen', ended);
    return () => {
      element.removeEventListener('webkitbeginfullscreen', began);
      element.removeEventListener('webkitendfullscreen', ended);
    };
  }, []);

  // Built once: its methods read the element and the refs when they are called, so they work on
  // new media too.
  useImperativeHandle(ref, () => {
    const element = video.current!;
    const isLoaded = () => element.readyState > 0;
    const latest = () => media.current?.getLiveEdge() ?? seekableEnd(element);
    const seekTo = (seconds: number) => {
      if (isLoaded()) element.currentTime = seconds;
    };
    return {
      play: () => void element.play().catch(() => {}),
      pause: () => element.pause(),
      isInterrupted: () => false, // browsers report every pause
      seekTo,
      getLatestSeekableTime: latest,
      seekToLatestBuffer: () => seekTo(latest()),
      getSecondsLoaded: () => bufferedEnd(element),
      getCurrentTimeInSeconds: () => (isLoaded() ? element.currentTime : -1),
      getTotalDuration: () => (isLoaded() ? durationOf(element, liveEdge.current) : 0),
      getVolume: () => element.volume,
      setVolume(volume) {
        element.volume = volume;
      },
      setMute(isMuted) {
        element.muted = isMuted;
      },
      getQualityLevels: () => media.current?.getQualityLevels() ?? [],
      getCurrentQualityLevel: () => media.current?.getChosenLevel() ?? -1,
      getCurrentQualityLabel: () => media.current?.getCurrentQualityLabel() ?? '',
      selectQualityLevel: level => media.current?.selectQualityLevel(level),
      isAutoQualityEnabled: () => (media.current?.getChosenLevel() ?? -1) === -1,
      getSubtitleTracks: () => media.current?.getSubtitleTracks() ?? [],
      selectSubtitleTrack: index => media.current?.selectSubtitleTrack(index),
      hasFullScreenSupport: () =>
        document.fullscreenEnabled || Boolean(element.webkitSupportsFullscreen),
      presentFullscreenPlayer: () => element.webkitEnterFullscreen?.(),
      dismissFullscreenPlayer: () => element.webkitExitFullscreen?.(),
      // The handle keeps its first closure, so the new number must come from the current state,
      // not from `attempt`.
      reload: () => setAttempt(count => count + 1),
    };
  }, []);

  return (
    <div style={{ position: 'absolute', inset: 0 }}>
      <video
        ref={video}
        playsInline
        preload="auto"
        style={{ ...fill, visibility: mediaType === 'audio' ? 'hidden' : 'visible' }}
        onLoadStart={() => {
          reports.onLoadStart?.();
          reports.onBufferStart?.();
        }}
        onLoadedMetadata={({ currentTarget }) =>
          reports.onReady?.({ duration: durationOf(currentTarget, liveEdge.current) })
        }
        onDurationChange={({ currentTarget }) =>
          reports.onDurationChange?.(durationOf(currentTarget, liveEdge.current))
        }
        onCanPlay={() => reports.onBufferEnd?.()}
        onWaiting={() => reports.onBufferStart?.()}
        onPlaying={() => reports.onBufferEnd?.()}
        // these events arrive late: the element may have paused or started again meanwhile
        onPlay={({ currentTarget }) => !currentTarget.paused && reports.onPlay?.()}
        onPause={({ currentTarget }) => currentTarget.paused && reports.onPause?.()}
        onSeeking={({ currentTarget }) => {
          reports.onSeeking?.();
          // With 0 to 30 buffered, a jump to 50 finds the end 30 and counts as buffering; a jump
          // to 20 doesn't.
          if (bufferedEnd(currentTarget) <= currentTarget.currentTime) reports.onBufferStart?.();
        }}
        onSeeked={({ currentTarget }) => {
          // Comes after seeks within the buffer too, so an end can arrive without a start.
          reports.onBufferEnd?.();
          reports.onSeeked?.(currentTarget.currentTime);
        }}
        onTimeUpdate={({ currentTarget }) =>
          reports.onProgress?.({
            currentSeconds: currentTarget.currentTime,
            loadedSeconds: bufferedEnd(currentTarget),
          })
        }
        onEnded={() => reports.onEnd?.()}
      />
    </div>
  );
}

/** The end of the buffered part that contains the current position. */
function bufferedEnd({ buffered, currentTime }: HTMLVideoElement) {
  // Goes backwards to the last part that starts before the position, or up to half a second after
  // it. With parts 0 to 10 and 40 to 60, position 39.7 gives 60 and position 30 gives 10: an end
  // at or before the position means that nothing is loaded ahead.
  for (let part = buffered.length - 1; part >= 0; part--) {
    if (buffered.start(part) <= currentTime + 0.5) return buffered.end(part);
  }
  return 0;
}

/** A live stream lasts until its live edge. */
function durationOf({ duration, seekable }: HTMLVideoElement, liveEdge: number | undefined) {
  if (liveEdge !== undefined) return liveEdge;
  // The browser gives NaN before the metadata and Infinity for a live stream it plays itself; both
  // fall back to the seekable end.
  return Number.isFinite(duration) ? duration : seekableEnd({ seekable });
}

/**
 * 0 without seekable parts, because `end` throws for an index that doesn't exist.
 */
const seekableEnd = ({ seekable }: Pick<HTMLVideoElement, 'seekable'>) =>
  seekable.length ? seekable.end(seekable.length - 1) : 0;

const fill = { display: 'block', width: '100%', height: '100%', objectFit: 'contain' } as const;
