import { useEffect, useEffectEvent } from 'react';
import { AppState, Platform } from 'react-native';

const firstPauseMs = 5000;

/**
 * Calls `retry` a while after each failure: the more `failures` in a row, the longer the pause. Also
 * calls it at once when the browser is online again and when the user returns to the app.
 */
export function useRetries(failures: number, retry: () => void, maxPauseMs = 300_000) {
  const run = useEffectEvent(retry);
  useEffect(() => {
    if (!failures) return;
    const again = () => run();
    const timer = setTimeout(again, Math.min(maxPauseMs, firstPauseMs * 2 ** (failures - 1)));
    const returns = AppState.addEventListener('change', state => state === 'active' && run());
    if (Platform.OS === 'web') window.addEventListener('online', again);
    return () => {
      clearTimeout(timer);
      returns?.remove();
      if (Platform.OS === 'web') window.removeEventListener('online', again);
    };
  }, [failures, maxPauseMs]);
}
