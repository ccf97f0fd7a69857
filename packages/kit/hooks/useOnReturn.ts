import { useEffect, useEffectEvent } from 'react';

import { useScreenVisibility } from '../ScreenVisibility';
import { useIsInForeground } from './useIsInForeground';
import { usePrevious } from './usePrevious';

/** Calls when people come back to the screen: from another one, another app, or a locked device. */
export function useOnReturn(callback: () => void) {
  const isVisible = useScreenVisibility();
  const isInForeground = useIsInForeground();
  const isSeen = isVisible && isInForeground;
  const isBack = usePrevious(isSeen) === false && isSeen;
  const act = useEffectEvent(callback);
  useEffect(() => {
    if (isBack) act();
  }, [isBack]);
}
