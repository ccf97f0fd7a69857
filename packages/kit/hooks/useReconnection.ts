import { useEffect, useEffectEvent } from 'react';
import { AppState, Platform } from 'react-native';

/**
 * While `isNeeded`, calls back when the browser is online again and when the user returns to the app:
 * then what has failed may work.
 */
export function useReconnection(isNeeded: boolean, callback: () => void) {
  const run = useEffectEvent(callback);
  useEffect(() => {
    if (!isNeeded) return;
    const returns = AppState.addEventListener('change', state => state === 'active' && run());
    if (Platform.OS !== 'web') return () => returns.remove();
    const isOnline = () => run();
    window.addEventListener('online', isOnline);
    return () => {
      returns?.remove();
      window.removeEventListener('online', isOnline);
    };
  }, [isNeeded]);
}
