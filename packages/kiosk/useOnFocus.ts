import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** Calls back when the page opens, and when people return to it. */
export function useOnFocus(callback: () => void) {
  const isFocused = useIsFocused();
  const act = useEffectEvent(callback);
  useEffect(() => {
    if (isFocused) act();
  }, [isFocused]);
}
