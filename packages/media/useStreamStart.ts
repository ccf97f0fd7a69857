import { useEffect, useEffectEvent } from 'react';

import { usePrevious } from '~/kit/hooks/usePrevious';
import { useScreenVisibility } from '~/kit/ScreenVisibility';

import type { MediaStatus } from './useMediaStatus';

/**
 * Calls `start` once, when a stream goes live while the user waits for it on this screen. Doesn't
 * call it under another screen, which may already play the same stream.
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
