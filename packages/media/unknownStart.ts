let startedItem: string | undefined;

/**
 * Call this when the shell's player starts an item from the beginning. Without a `play`, the user's
 * progress may be unknown, for example because the service has refused the request: then the tracking
 * goes on at the saved position, instead of replacing it.
 */
export function noteStart(mediaItemId: string, play?: object) {
  startedItem = play ? undefined : mediaItemId;
}

/** Whether the item was started while the user's progress was unknown. True only once. */
export function takeUnknownStart(mediaItemId: string) {
  if (startedItem !== mediaItemId) return false;
  startedItem = undefined;
  return true;
}
