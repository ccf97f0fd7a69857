import type { ListItem } from '~/kit/rows/ListItem';
import { calcTimeDiff } from '~/player/poster/LiveCountdown';

/** Whether a stream is still to come or running. Undefined for recordings. */
export function getStreamState(broadcast: ListItem['broadcast']) {
  if (!broadcast) return undefined;
  const hasStarted = calcTimeDiff(broadcast.start_at as string | undefined) <= 0;
  if (broadcast.status === 'scheduled' || !hasStarted) return hasStarted ? 'live' : 'scheduled';
  return broadcast.status === 'live' ? 'live' : undefined;
}
