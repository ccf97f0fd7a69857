import { useState } from 'react';

import { useRetries } from '../hooks/useRetries';

/**
 * Loads a picture again until that works, as after a start without a connection. Use `attempt` as the
 * key of the element: a new element loads the same address again.
 */
export function useReload(address?: string) {
  const [last, setLast] = useState({ address, failures: 0 });
  const [attempt, setAttempt] = useState(0);
  const failures = last.address === address ? last.failures : 0;
  useRetries(failures, () => setAttempt(attempt + 1));
  return {
    attempt,
    isBroken: failures > 0,
    hasLoaded() {
      if (failures) setLast({ address, failures: 0 });
    },
    hasFailed: () => setLast({ address, failures: failures + 1 }),
  };
}
