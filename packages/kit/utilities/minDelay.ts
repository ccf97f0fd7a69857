interface MinDelay {
  /** When the work began and ended, in milliseconds since 1970. Now by default. */
  start?: number;
  end?: number;
  /** How long a loader must stay at least, in milliseconds. */
  min?: number;
  callback: () => void;
}

/**
 * Calls `callback` when at least `min` milliseconds have passed since `start`, so that a loader
 * doesn't flash. Returns the timer: clear it when the screen closes.
 */
export function minDelay({ start, end, min = 1000, callback }: MinDelay) {
  const elapsed = (end || Date.now()) - (start || Date.now());
  return setTimeout(callback, Math.max(0, min - elapsed));
}
