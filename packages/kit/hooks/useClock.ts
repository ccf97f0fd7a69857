import { useSyncExternalStore } from 'react';

function everySecond(tick: () => void) {
  const timer = setInterval(tick, 1000);
  return () => clearInterval(timer);
}
const never = () => () => {};

/** What a look at the clock tells. While the clock runs, draws anew whenever that has changed. */
export const useClock = <Reading extends string | number | boolean>(
  read: () => Reading,
  isRunning = true,
) => useSyncExternalStore(isRunning ? everySecond : never, read);
