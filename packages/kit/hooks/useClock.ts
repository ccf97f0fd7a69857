import { useSyncExternalStore } from 'react';

function everySecond(tick: () => void) {
  const timer = setInterval(tick, 1000);
  return () => clearInterval(timer);
}
const never = () => () => {};

/**
 * Returns what `read` computes from the current time. Calls it every second while `isRunning`, and
 * re-renders when the result has changed.
 */
export const useClock = <Reading extends string | number | boolean>(
  read: () => Reading,
  isRunning = true,
) => useSyncExternalStore(isRunning ? everySecond : never, read);
