import { useEffect, useState } from 'react';

/**
 * Turns true so many milliseconds after the component has come. What people may never have to see,
 * such as a loader, must not cost a screen its first moments.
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
