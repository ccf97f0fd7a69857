import { useEffect, useState } from 'react';

/** Counts seconds down, for buttons that have to wait. */
export function useCountdownTimer(seconds = 30) {
  const [left, setLeft] = useState(0);
  const isActive = left > 0;

  useEffect(() => {
    if (!left) return;
    const timer = setTimeout(() => setLeft(left - 1), 1000);
    return () => clearTimeout(timer);
  }, [left]);

  return {
    /** The full time while it doesn't run. */
    counter: isActive ? left : seconds,
    isActive,
    start: () => setLeft(seconds),
    stop: () => setLeft(0),
  };
}
