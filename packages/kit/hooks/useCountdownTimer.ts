import { useEffect, useState } from 'react';

/** Counts down seconds, such as until a button can be pressed again. */
export function useCountdownTimer(seconds = 30) {
  const [left, setLeft] = useState(0);
  const isActive = left > 0;

  useEffect(() => {
    if (!left) return;
    const timer = setTimeout(() => setLeft(left - 1), 1000);
    return () => clearTimeout(timer);
  }, [left]);

  return {
    /** Seconds left; the full time while the countdown isn't running. */
    counter: isActive ? left : seconds,
    isActive,
    start: () => setLeft(seconds),
    stop: () => setLeft(0),
  };
}
