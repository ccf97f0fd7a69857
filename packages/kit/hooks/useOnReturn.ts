import { useEffect, useEffectEvent } from 'react';

import { useScreenVisibility } from '../ScreenVisibility';
import { usePrevious } from './usePrevious';

/** Calls when people come back to the screen from another one. */
export function useOnReturn(callback: () => void) {
  const isVisible = useScreenVisibility();
  const isBack = usePrevious(isVisible) === false && isVisible;
  const act = useEffectEvent(callback);
  useEffect(() => {
    if (isBack) act();
  }, [isBack]);
}
