import { type RefObject, useEffect, useEffectEvent, useState } from 'react';

import type { PlayerVideoHandle } from './PlayerVideoProps';

/**
 * Reads the position of the video at an interval (in milliseconds) and re-renders when it has changed.
 * Use it in small components only. `updateTime` reads at once.
 */
export function usePlayerVideoCurrentTime(
  playerVideoRef: RefObject<PlayerVideoHandle | null>,
  updateCurrentTimeInterval = 1000,
) {
  const [currentTime, setCurrentTime] = useState(-1);
  const [secondsLoaded, setSecondsLoaded] = useState(0);

  function updateTime() {
    const video = playerVideoRef.current;
    setCurrentTime(video?.getCurrentTimeInSeconds() ?? -1);
    setSecondsLoaded(video?.getSecondsLoaded() ?? 0);
  }
  const read = useEffectEvent(updateTime);
  useEffect(() => {
    read();
    const timer = setInterval(() => read(), updateCurrentTimeInterval);
    return () => clearInterval(timer);
  }, [updateCurrentTimeInterval]);

  return { currentTime, secondsLoaded, updateTime };
}
