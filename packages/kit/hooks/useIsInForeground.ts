import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

function listen(onChange: () => void) {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription?.remove();
}

/** False while the user is in another app or browser tab, and while the device is locked. */
export const useIsInForeground = () =>
  useSyncExternalStore(listen, () => AppState.currentState !== 'background');
