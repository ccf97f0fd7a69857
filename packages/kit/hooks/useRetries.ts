import { useEffect, useEffectEvent } from 'react';

import { useReconnection } from './useReconnection';

const firstPauseMs = 5000;

/**
 * Calls `retry` a while after each failure: the more `failures` in a row, the longer the pause. Also
 * calls it as soon as there may be a connection again.
 */
export function useRetries(failures: number, retry: () => void, maxPauseMs = 300_000) {
  const run = useEffectEvent(retry);
  useEffect(() => {
    if (!failures) return;
    const pause = Math.min(maxPauseMs, firstPauseMs * 2 ** (failures - 1));
    const timer = setTimeout(() => run(), pause);
    return () => clearTimeout(timer);
  }, [failures, maxPauseMs]);
  useReconnection(failures > 0, retry);
}
