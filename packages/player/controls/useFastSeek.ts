import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { PlayerControlsProps } from './PlayerControlsProps';

const tickMs = 30;

/** Seconds of media for each second that the user seeks, on the levels 1, 2 and 3. */
const speeds = [10, 60, 240];

/**
 * Seeks for as long as a button of the remote is held. Meanwhile only the timeline moves. The video
 * seeks once, when the button is released.
 */
export function useFastSeek({
  playerVideoRef,
  playerTimelineRef,
  totalDurationSeconds,
  ...player
}: PlayerControlsProps) {
  const [isFastSeeking, setFastSeeking] = useState(false);
  const [direction, setDirection] = useState<'forward' | 'backward'>('forward');
  const [level, setLevel] = useState(1);
  const position = useRef(0);

  function start(newDirection: 'forward' | 'backward') {
    if (isFastSeeking || !totalDurationSeconds) return false;
    position.current = playerVideoRef.current?.getCurrentTimeInSeconds() ?? 0;
    playerTimelineRef.current?.fastSeekUpdate(position.current);
    player.onFastSeekStart();
    setDirection(newDirection);
    setLevel(1);
    setFastSeeking(true);
    return true;
  }

  function stop() {
    if (!isFastSeeking) return; // it has already stopped at the start or the end of the media
    setFastSeeking(false);
    player.onSeekStart();
    player.onSeekTo(Math.min(Math.max(0, position.current), totalDurationSeconds));
    player.onFastSeekEnd();
  }

  const tick = useEffectEvent(() => {
    const step = (speeds[level - 1] * tickMs) / 1000;
    position.current += direction === 'forward' ? step : -step;
    if (position.current <= 0 || position.current >= totalDurationSeconds) stop();
    else playerTimelineRef.current?.fastSeekUpdate(position.current);
  });
  useEffect(() => {
    if (!isFastSeeking) return;
    const timer = setInterval(() => tick(), tickMs);
    return () => clearInterval(timer);
  }, [isFastSeeking]);

  return {
    isFastSeeking,
    fastSeekDirection: direction,
    fastSeekMultiplierText: `${level}x`,
    start,
    stop,
    speedUp: () => setLevel(Math.min(level + 1, speeds.length)),
  };
}
