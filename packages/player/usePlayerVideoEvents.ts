import debug from 'debug';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';

import {
  type AnalyticsFormat,
  type PlayerEvent,
  PlayerEvents,
  sendPlayEvent,
  sendPlays,
} from './analytics/playerAnalytics';
import type { KitPlayerProps } from './KitPlayerProps';
import type { PlaybackError, PlayerVideoHandle, PlayerVideoProps } from './video/PlayerVideoProps';

const log = debug('umo:KitPlayer:usePlayerVideoEvents');

interface VideoEventsOptions extends Pick<
  KitPlayerProps,
  'onPause' | 'onPlay' | 'onProgress' | 'onSeekEnd'
> {
  autoPlay: boolean;
  appKey?: string;
  playId?: string;
  analyticsFormat: AnalyticsFormat;
  mediaItemShortCode?: string;
  url?: string;
  playerVideoRef: RefObject<PlayerVideoHandle | null>;
}

/** The state of playback. The video element updates it through the callbacks in `reports`. */
export function usePlayerVideoEvents({ playerVideoRef, ...options }: VideoEventsOptions) {
  const { appKey, playId, analyticsFormat: format, url } = options;
  const [isPlaying, setPlaying] = useState(options.autoPlay);
  const [isLoading, setLoading] = useState(false);
  const [isSeeking, setSeeking] = useState(false);
  const [isPlayerReady, setReady] = useState(false);
  const [canFillScreen, setCanFillScreen] = useState(false);
  const [hasEnded, setEnded] = useState(false);
  /** In a row. */
  const [failures, setFailures] = useState(0);
  const hasFailed = failures > 0;
  /** Whether people wanted to play when the media failed. */
  const isWanted = useRef(false);
  const [hasPlayed, setPlayed] = useState(false);
  const [totalDurationSeconds, setDuration] = useState(0);
  const lastPosition = useRef(-1);

  /** Plays or pauses because people or the screen want it. What they wanted before no longer counts. */
  function choosePlaying(isChosen: boolean) {
    isWanted.current = false;
    setPlaying(isChosen);
  }

  /** Also works before the media has loaded. */
  function seekVideo(seconds: number) {
    lastPosition.current = seconds;
    playerVideoRef.current?.seekTo(seconds);
  }

  /** Loads the media again after an error. */
  function retry() {
    setFailures(0);
    setLoading(true);
    playerVideoRef.current?.reload();
  }

  const sendEvent = (event: PlayerEvent, data?: string) =>
    sendPlayEvent({
      appKey,
      playId,
      format,
      event,
      data,
      position: playerVideoRef.current?.getCurrentTimeInSeconds(),
    });

  // the play id may arrive after playback has started
  const isSent = useRef(false);
  const recordPlay = useEffectEvent(() => {
    if (!hasPlayed || !playId || isSent.current) return;
    isSent.current = true;
    sendPlays({ appKey, playId, format, url, tovId: options.mediaItemShortCode });
  });
  useEffect(() => recordPlay(), [hasPlayed, playId]);

  const reports = {
    onLoadStart: () => setReady(false),
    onBufferStart: () => setLoading(true),
    onBufferEnd: () => setLoading(false),
    onReady({ duration }) {
      setReady(true);
      setFailures(0);
      if (isWanted.current) setPlaying(true);
      isWanted.current = false;
      // the element never reports the end of a seek that began before the media had loaded
      setSeeking(false);
      setDuration(duration);
      setCanFillScreen(playerVideoRef.current?.hasFullScreenSupport() ?? false);
      // continues at the same position after an error, or after a switch between video and audio
      const isLive = format.startsWith('live_');
      if (lastPosition.current > 0 && !isLive) playerVideoRef.current?.seekTo(lastPosition.current);
    },
    onDurationChange: setDuration,
    onSeeking: () => setSeeking(true),
    onSeeked() {
      setSeeking(false);
      options.onSeekEnd?.();
      sendEvent(PlayerEvents.seeked);
    },
    onProgress({ currentSeconds }) {
      lastPosition.current = currentSeconds;
      options.onProgress?.(currentSeconds);
    },
    onPlay() {
      setPlayed(true);
      setPlaying(true);
      setEnded(false);
      if (isSeeking) return;
      options.onPlay?.();
      sendEvent(PlayerEvents.play);
    },
    onPause() {
      setPlaying(false);
      setLoading(false);
      if (isSeeking) return;
      options.onPause?.();
      sendEvent(PlayerEvents.pause);
    },
    onEnd() {
      sendEvent(PlayerEvents.ended);
      setPlaying(false);
      setEnded(true);
    },
    onError({ kind, message }: PlaybackError) {
      log('onError', kind, message);
      if (kind === 'failed') {
        isWanted.current ||= isPlaying;
        setFailures(failures + 1);
      }
      setPlaying(false);
      setLoading(false);
    },
  } satisfies PlayerVideoProps;

  return {
    canFillScreen,
    failures,
    hasEnded,
    hasFailed,
    hasPlayed,
    isLoading: isLoading && !hasFailed,
    isPlayerReady,
    isPlaying,
    isSeeking,
    totalDurationSeconds,
    reports,
    retry,
    seekVideo,
    sendEvent,
    setPlaying: choosePlaying,
    setSeeking,
  };
}
