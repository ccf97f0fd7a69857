import { useState } from 'react';

import type { Load } from './useShownLoad';

/**
 * Tells a retry that the user waits for from one that a load makes by itself: then the error stays on
 * the screen.
 */
export function useRetryPress({ failure, isLoading, reload }: Load<unknown>) {
  const [pressedAt, setPressedAt] = useState<typeof failure>();
  return {
    isRetrying: isLoading && failure !== undefined && failure === pressedAt,
    retry() {
      setPressedAt(failure);
      reload();
    },
  };
}
