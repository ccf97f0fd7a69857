import type { PlayerControlsProps } from './PlayerControlsProps';

/** Whether to ask where to start: the user has played a part of the item, but not all. */
export const asksToResume = ({
  isLive,
  isPrePlayPosterShowing,
  previousTimestamp,
  totalDurationSeconds,
}: Pick<
  PlayerControlsProps,
  'isLive' | 'isPrePlayPosterShowing' | 'previousTimestamp' | 'totalDurationSeconds'
>) =>
  isPrePlayPosterShowing &&
  !isLive &&
  previousTimestamp > 5 &&
  previousTimestamp < totalDurationSeconds - 1;
