import type { MediaPlay } from './MediaPlayService';

/** Whether a player offers to resume, in milliseconds. Otherwise it starts from the beginning. */
export const canResume = (progress = 0, duration = 0) =>
  progress > 5000 && progress <= duration - 1000;

const firstMinutesMs = 5 * 60_000;

/**
 * Whether a player that has just started from the beginning should go on where the user had stopped
 * earlier. This happens if the progress was unknown when they pressed Play: it was still loading, or
 * they signed in later. Who has played for longer stays where they are.
 */
export const canResumeLate = (position: number, { progress_ms, duration_ms }: MediaPlay) =>
  position < Math.min(firstMinutesMs, progress_ms) && canResume(progress_ms, duration_ms);
