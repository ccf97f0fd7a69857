import type { MediaPlay } from './MediaPlayService';

/** Whether a player offers to resume, in milliseconds. Otherwise it starts from the beginning. */
export const canResume = (progress = 0, duration = 0) =>
  progress > 5000 && progress <= duration - 1000;

const firstMinutesMs = 5 * 60_000;

/** A player may report a position shortly before the one that it has saved. */
const toleranceMs = 5000;

/**
 * Whether a player that has just started should go on at the user's latest position. This happens if
 * that was unknown when they pressed Play: it was still loading, they signed in later, or they have
 * gone on elsewhere since. `from` is where the player has started. Who has played for longer stays there.
 */
export function canResumeLate(position: number, { progress_ms, duration_ms }: MediaPlay, from = 0) {
  const played = position - from;
  const hasJustStarted = played > -toleranceMs && played < firstMinutesMs;
  const isElsewhere = progress_ms > position || progress_ms < from;
  return hasJustStarted && isElsewhere && canResume(progress_ms, duration_ms);
}
