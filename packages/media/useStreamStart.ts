import { useEffect, useEffectEvent } from 'react';

import { usePrevious } from '~/kit/hooks/usePrevious';
import { useScreenVisibility } from '~/kit/ScreenVisibility';

import type { MediaStatus } from './useMediaStatus';

/**
 * Calls once when the live stream begins that people see coming. Not where it is on already, and not
 * under another screen, which may be that of the same stream.
 */
export function useStreamStart({ isPolling, isOnAir }: MediaStatus, start: () => void) {
  const wasComing = usePrevious(isPolling && !isOnAir);
  const isVisible = useScreenVisibility();
  const begins = isOnAir && wasComing === true && isVisible;
  const act = useEffectEvent(start);
  useEffect(() => {
    if (begins) act();
  }, [begins]);
}
