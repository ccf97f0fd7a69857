import { canResume } from './canResume';
import type { MediaPlay } from './MediaPlayService';

/** How the shell's player has started an item. */
interface Start {
  mediaItemId: string;
  /** The progress that the user was shown. Undefined if it was unknown. */
  play?: Pick<MediaPlay, 'progress_ms' | 'duration_ms'>;
  /** Where the player has started, in milliseconds. */
  position: number;
}

let last: Start | undefined;
/** The item that the user wants to hear from the beginning, although they were offered to resume. */
let chosenItem: string | undefined;

/**
 * Call this before the shell's player starts an item. Without a `play`, the user's progress may be
 * unknown, for example because the service has refused the request, or because it has changed on another
 * device. Then the tracking goes on at the saved position, instead of replacing it. Who could have
 * resumed and chooses the beginning stays there.
 */
export function noteStart(mediaItemId: string, play?: Start['play'], position = 0) {
  last = { mediaItemId, play, position };
  const isChoice = play && !position && canResume(play.progress_ms, play.duration_ms);
  chosenItem = isChoice ? mediaItemId : undefined;
}

/** How the item was started, for its first report. After that, undefined. */
export function takeStart(mediaItemId: string) {
  if (last?.mediaItemId !== mediaItemId) return undefined;
  const start = last;
  last = undefined;
  return start;
}

export const hasChosenBeginning = (mediaItemId: string) => chosenItem === mediaItemId;

/** Call this when a position was saved. After a later pause, the user may go on from another device. */
export function endChoice(mediaItemId: string) {
  if (chosenItem === mediaItemId) chosenItem = undefined;
}
