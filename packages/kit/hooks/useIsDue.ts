import { useEffect, useState } from 'react';

/**
 * False for the first `delay` milliseconds after mounting, then true. A loader that waits
 * for it doesn't slow down the first render.
 */
export function useIsDue(delay = 0) {
  const [isDue, setDue] = useState(!delay);
  useEffect(() => {
    if (isDue) return;
    const timer = setTimeout(setDue, delay, true);
    return () => clearTimeout(timer);
  }, [isDue, delay]);
  return isDue;
}
