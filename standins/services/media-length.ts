import type { Fixtures } from './fixtures.ts';
import { HttpError } from './http/http-error.ts';
import { broadcastOf } from './live.ts';
import type { MediaItem } from './media.ts';

export interface MediaLength {
  seconds: number;
  /** More is still to come. */
  isLive: boolean;
}

/** An encoder starts a little before the service, so that players can load something. In seconds. */
const lead = 18;

/**
 * How long the video and the audio of an item are: as long as its record says. A broadcast grows until
 * its end, and can't be loaded before its start.
 */
export function lengthOf(data: Fixtures, itemId: string): MediaLength {
  const item = data.list<MediaItem>('media-items').find(({ id }) => id === itemId);
  if (!item) throw new HttpError(404, `There is no media item ${itemId}.`);

  if (item.outside_stream) return { seconds: process.uptime() + lead, isLive: true };
  const seconds = (item.duration_ms ?? 24_000) / 1000;
  const broadcast = broadcastOf(data, itemId);
  if (!broadcast || broadcast.status === 'ended' || broadcast.status === 'on-demand')
    return { seconds, isLive: false };
  if (broadcast.status !== 'live')
    throw new HttpError(404, `The broadcast ${broadcast.id} has not begun.`);
  const elapsed = (Date.now() - Date.parse(broadcast.actual_start_at ?? broadcast.start_at)) / 1000;
  return { seconds: Math.max(0, elapsed) + lead, isLive: true };
}
