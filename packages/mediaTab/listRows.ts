import { jsonOf } from '~/kit/loading/jsonOf';
import type { TileItem } from '~/kit/tiles/TileItem';
import type { MediaItem, MediaSeries } from '~/media/mediaRecords';
import { parseMediaItemsToGridItems, parseOneMediaSeries } from '~/mediaLists/tiles';
import { ListRowService } from '~/service/ListRowService';
import type { ReadOptions } from '~/service/readAsGuest';

/** The types of rows that the media tab can show. */
export const EListRowType = {
  LIST: 'list',
  MEDIA_ITEM: 'media-item',
  MEDIA_SERIES: 'media-series',
  MOBILE_TAB_ROW_CONTEXT: 'mobile-tab-row-context',
} as const;

/** The rows of the media tab that are the same in all churches. */
export const EMobileTabRowContextType = {
  HEADER: 'header',
  CONTINUE_PLAYING: 'continue_playing',
  RECENTLY_ADDED: 'recently_added',
  SERIES: 'series',
  SPEAKERS: 'speakers',
  SUGGESTED_FOR_YOU: 'suggested_for_you',
  TOPICS: 'topics',
} as const;

/** A row of the media tab, or an item of such a row. Its type tells which record it has. */
export interface ListRow {
  type: string;
  _embedded?: {
    /** The church's own row. Its items are the rows of this other list. */
    list?: { id?: string; title?: string };
    'mobile-tab-row-context'?: {
      type: string;
      /** Only in the header: it shows a live stream that is running or starts soon. */
      live_enabled?: boolean;
    };
    'media-item'?: MediaItem | null;
    'media-series'?: MediaSeries | null;
  };
}

const maxRows = 10;

interface Request extends ReadOptions {
  appKey: string;
  listId: string;
  filters?: [key: string, value: string][];
}

/** Loads the first rows of a list. Rejects if that fails. */
export async function fetchListRows({ listId, appKey, filters = [], ...read }: Request) {
  const response = await ListRowService.getAll({
    ...read,
    appKey,
    filters: [['app_key', appKey], ['source_list', listId], ['visible', 'true'], ...filters],
    includes: ['images'],
    pages: [
      ['number', 1],
      ['size', maxRows],
    ],
    sorts: ['position'],
  });
  return jsonOf(response)._embedded['list-rows'] as ListRow[];
}

/** Loads the items of a church's own row. Other things than media are left out. */
export async function fetchCustomRowItems(request: Request): Promise<TileItem[]> {
  const rows = await fetchListRows(request);
  return rows.flatMap(({ type, _embedded }) => {
    const item = _embedded?.['media-item'];
    const series = _embedded?.['media-series'];
    if (type === EListRowType.MEDIA_ITEM && item?.short_code) {
      return parseMediaItemsToGridItems([item]);
    }
    const isSeries = type === EListRowType.MEDIA_SERIES && series?.short_code;
    return isSeries ? parseOneMediaSeries(series) : [];
  });
}
