import { useEffect, useEffectEvent, useState } from 'react';

import type { PlayerControlsProps } from './PlayerControlsProps';

/** How far behind the live edge people still watch live, in seconds. */
const IS_WATCHING_LIVE_THRESHOLD = 5;

/** Whether the user watches at the live edge of a stream, and a function to return there. */
export function useLiveControls({
  isLive,
  isLoading,
  isPlaying,
  isPrePlayPosterShowing,
  onSeekTo,
  playerVideoRef: video,
}: PlayerControlsProps) {
  const [isWatchingLive, setIsWatchingLive] = useState(true);

  function isAtLiveEdge(position: number) {
    if (!isLive || !video.current) return false;
    return video.current.getLatestSeekableTime() - position <= IS_WATCHING_LIVE_THRESHOLD;
  }

  function goLive() {
    if (!isLive || !video.current) return;
    onSeekTo(video.current.getLatestSeekableTime());
    setIsWatchingLive(true);
  }

  // the live edge may have moved on before the user pressed play
  const hasStarted = isLive && !isPrePlayPosterShowing;
  const seekToEdge = useEffectEvent(() => {
    if (video.current) onSeekTo(video.current.getLatestSeekableTime());
  });
  useEffect(() => {
    if (hasStarted) seekToEdge();
  }, [hasStarted]);

  // After a long interruption, only people who had gone back go on where they were. While nothing new
  // has come, the last known live edge is behind them.
  const hasStopped = hasStarted && isPlaying && isLoading;
  const goOn = useEffectEvent((stoppedAt: number) => {
    const seconds = (Date.now() - stoppedAt) / 1000;
    const isBehind = !isAtLiveEdge(video.current?.getCurrentTimeInSeconds() ?? 0);
    if (isWatchingLive && isBehind && seconds > IS_WATCHING_LIVE_THRESHOLD) goLive();
  });
  useEffect(() => {
    if (!hasStopped) return;
    const stoppedAt = Date.now();
    return () => goOn(stoppedAt);
  }, [hasStopped]);

  return { isWatchingLive, setIsWatchingLive, isAtLiveEdge, goLive };
}
