import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

function listen(onChange: () => void) {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription?.remove();
}

/** Whether people have the app before them: not another app or browser tab, nor a locked device. */
export const useIsInForeground = () =>
  useSyncExternalStore(listen, () => AppState.currentState !== 'background');
