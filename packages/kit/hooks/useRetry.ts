import { useEffect, useEffectEvent } from 'react';

import type { Load } from './useLoad';

const retryMs = 10_000;
const notFound = 404;

/** Asks again by itself for what could not be loaded, unless it is known to be gone. */
export function useRetry({ status, failure, reload }: Load<unknown>) {
  const mayCome = status === 'failed' && failure.status !== notFound;
  const tryAgain = useEffectEvent(reload);
  useEffect(() => {
    if (!mayCome) return;
    const timer = setTimeout(tryAgain, retryMs);
    return () => clearTimeout(timer);
  }, [mayCome]);
}
