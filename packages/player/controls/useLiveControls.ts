import { useState } from 'react';

import type { PlayerControlsProps } from './PlayerControlsProps';

/** How far behind the live edge people still watch live, in seconds. */
const IS_WATCHING_LIVE_THRESHOLD = 5;

/** Whether the user watches at the live edge of a stream, and the way back to it. */
export function useLiveControls({
  isLive,
  onSeekTo,
  playerVideoRef,
  totalDurationSeconds,
}: PlayerControlsProps) {
  const [isWatchingLive, setIsWatchingLive] = useState(true);

  const isAtLiveEdge = (position: number) =>
    isLive && totalDurationSeconds - position <= IS_WATCHING_LIVE_THRESHOLD;

  function goLive() {
    if (!isLive || !playerVideoRef.current) return;
    onSeekTo(playerVideoRef.current.getLatestSeekableTime());
    setIsWatchingLive(true);
  }

  return { isWatchingLive, setIsWatchingLive, isAtLiveEdge, goLive };
}

export type LiveControls = ReturnType<typeof useLiveControls>;
