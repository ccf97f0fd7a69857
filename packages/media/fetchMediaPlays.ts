import debug from 'debug';

import { CONTEXT_TYPES, type ContextType } from '~/kit/constants';
import type { ListItem } from '~/kit/rows/ListItem';
import { getMediaDetailAction } from '~/listItems/mediaItem';

import { type MediaPlay, MediaPlayService } from './MediaPlayService';

const log = debug('umo:blocks:ContinuePlayingBlock:utilities');

/** A media item that the user has started to play. */
export interface ContinuePlayingItem extends ListItem {
  /** The progress, from 0 to 100. */
  percentage: number;
}

/** The remaining time as a text: "1 hr 2 min left", "45 sec left". */
export function prepareDurationLeft(milliseconds: number) {
  const seconds = Math.floor(milliseconds / 1000);
  const minutes = Math.floor(seconds / 60) % 60;
  const hours = Math.floor(seconds / 3600);
  const parts = [hours && `${hours} hr`, minutes && `${minutes} min`].filter(Boolean);
  // "1 sec" would be outdated as soon as the user reads it
  return `${parts.join(' ') || `${seconds > 1 ? seconds : 0} sec`} left`;
}

/** Converts a play to a tile. The duration may be missing, or shorter than the progress. */
export function parseMediaPlay({ progress_ms, duration_ms, _embedded }: MediaPlay) {
  const { id, short_code: shortCode, title, _embedded: parts } = _embedded['media-item'];
  const image = parts?.images?.[0];
  const duration = duration_ms || 0;
  const progress = Math.min(progress_ms || 0, duration);
  return {
    id,
    shortCode,
    averageHexColor: image?.average_color_hex,
    title,
    subtitle: prepareDurationLeft(duration - progress),
    image: image?._links?.related?.href,
    percentage: progress && (progress * 100) / duration,
    duration,
    action: getMediaDetailAction({ shortCode }),
  } satisfies ContinuePlayingItem;
}

interface FetchOptions {
  /** "network" sends a request. "cache" reads the stored response of the last one. */
  context: ContextType;
  user?: { userID: string };
  appKey?: string;
  signal?: AbortSignal;
}

/**
 * Loads what the user has played in an app, the latest first. Returns undefined if the load fails,
 * or if `user` or `appKey` is missing.
 */
export async function fetchMediaPlays({
  context,
  user,
  appKey,
  signal,
}: FetchOptions): Promise<ContinuePlayingItem[] | undefined> {
  if (!user || !appKey) return undefined;
  const { body, message } = await MediaPlayService.getAll({
    appKey,
    getFromCache: context === CONTEXT_TYPES.CACHE,
    signal,
    filters: [
      ['end-user.id', user.userID],
      ['app_key', appKey],
    ],
    pages: [
      ['number', 0],
      ['size', 10],
    ],
    includes: ['media-item'],
    sorts: ['-updated_at'],
  });
  if (!body || typeof body !== 'object') {
    if (message) log('Failed to get media plays', message);
    return undefined;
  }
  const plays = (body.count && body._embedded?.['media-plays']) || [];
  // the item of a play may have been deleted
  return plays.filter(play => play?._embedded?.['media-item']).map(parseMediaPlay);
}
