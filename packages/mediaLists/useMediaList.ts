/*
 * Maps the name of a list to a service request and feeds the results to `usePages` one page at a
 * time. `useMediaList` builds the key and the paging, picks the function from `lists`, and that
 * function adds its filters and order and turns the records into tiles. The play history belongs
 * to one user, while the series are the same for everybody.
 */
import { NATIVE_EVENT_KEY } from '~/kit/constants';
import { jsonOf } from '~/kit/loading/jsonOf';
import type { Read } from '~/kit/loading/loader';
import { usePages } from '~/kit/loading/usePages';
import { useShellContext } from '~/kit/ShellContext';
import type { TileItem } from '~/kit/tiles/TileItem';
import { getPageCount } from '~/listItems/getPageCount';
import { MediaPlayService } from '~/media/MediaPlayService';
import { MediaSeriesService } from '~/service/MediaSeriesService';

import { parseMediaPlays, parseOneMediaSeries } from './tiles';

const pageSize = 20;

interface Request extends Read {
  appKey: string;
  userId: string;
  pages: [name: string, value: number][];
  headers: Record<string, string>;
}

interface List {
  total?: number;
  items: TileItem[];
}

/**
 * The user's id becomes a filter here, and paging and headers pass on in `request`. The included
 * media item is needed, because `parseMediaPlays` drops a play without one.
 */
async function fetchListMediaPlays({ userId, appKey, ...request }: Request): Promise<List> {
  const response = await MediaPlayService.getAll({
    ...request,
    appKey,
    filters: [
      ['end-user.id', userId],
      ['app_key', appKey],
    ],
    includes: ['media-item'],
    sorts: ['-updated_at'],
  });
  const { total, _embedded } = jsonOf(response);
  return { total, items: parseMediaPlays(_embedded!['media-plays']!) };
}

/**
 * `userId` is taken out so that it doesn't reach the service with the rest of the request.
 */
async function fetchMediaSeries({ appKey, userId: _, ...request }: Request): Promise<List> {
  const response = await MediaSeriesService.getAll({
    ...request,
    appKey,
    filters: [
      ['app_key', appKey],
      ['status', 'published'],
    ],
    sorts: ['-published_at'],
  });
  const { total, _embedded } = jsonOf(response);
  return { total, items: _embedded['media-series'].map(parseOneMediaSeries) };
}

/** The lists, by the `nativeEventKey` of the root. */
const lists: Record<string, (request: Request) => Promise<List>> = {
  [NATIVE_EVENT_KEY.CONTINUE_PLAYING]: fetchListMediaPlays,
  [NATIVE_EVENT_KEY.LIST_MEDIA_SERIES]: fetchMediaSeries,
};

/** Loads one of the lists, page by page. `isForbidden`: only signed-in users have this list. */
export function useMediaList(name: string) {
  const { app, tokens, user } = useShellContext();
  const isPersonal = name === NATIVE_EVENT_KEY.CONTINUE_PLAYING;
  const isForbidden = isPersonal && !tokens.user;
  // The parts of the key after the first arrive as arguments of the loader. Only the personal list
  // has the user's id in its key, so another user gets another key.
  const list = usePages(
    !isForbidden && ['media-list', name, app.appKey, isPersonal ? user?.id : ''],
    async ({ page, ...read }, name, appKey, userId) => {
      // An own-property check, because a name such as "toString" would otherwise find an inherited
      // function.
      if (!Object.hasOwn(lists, name)) throw new Error(`Unknown nativeEventKey: ${name}`);
      // A user token can be there before the user's record is.
      if (userId === undefined) throw new Error('The user is unknown');
      const { total, items } = await lists[name]({
        ...read,
        appKey,
        userId,
        headers: { 'Collection-Total': 'include' },
        pages: [
          ['number', page],
          ['size', pageSize],
        ],
      });
      // With 3 pages, page 1 leads to 2, and page 3 has no next.
      return { items, next: page < getPageCount(total, pageSize) ? page + 1 : undefined };
    },
    { storedFirst: true, isPublic: !isPersonal },
  );
  return { list, isForbidden };
}
