import { useRef } from 'react';

import { useScreenVisibility } from '../ScreenVisibility';
import { useIsInForeground } from './useIsInForeground';
import { useOnChange } from './useOnChange';

/**
 * Calls back when the user returns to this screen from another screen or app, or unlocks the device.
 * The callback gets the time that the user was away, in milliseconds.
 */
export function useOnReturn(callback: (awayMs: number) => void) {
  const isVisible = useScreenVisibility();
  const isInForeground = useIsInForeground();
  const isInView = isVisible && isInForeground;
  const leftAt = useRef(0);
  useOnChange(isInView, () => {
    if (isInView) callback(Date.now() - leftAt.current);
    else leftAt.current = Date.now();
  });
}
