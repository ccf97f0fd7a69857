import { useEffect, useEffectEvent } from 'react';

import { useScreenVisibility } from '../ScreenVisibility';
import { useIsInForeground } from './useIsInForeground';
import { usePrevious } from './usePrevious';

/** Calls back when the user returns to this screen from another screen or app, or unlocks the device. */
export function useOnReturn(callback: () => void) {
  const isVisible = useScreenVisibility();
  const isInForeground = useIsInForeground();
  const isInView = isVisible && isInForeground;
  const isBack = usePrevious(isInView) === false && isInView;
  const act = useEffectEvent(callback);
  useEffect(() => {
    if (isBack) act();
  }, [isBack]);
}
