import { useState } from 'react';

import { CONTEXT_TYPES } from '~/kit/constants';
import { useIsDue } from '~/kit/hooks/useIsDue';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { jsonOf } from '~/kit/loading/jsonOf';
import type { LoadKey, PartsOf, Read } from '~/kit/loading/loader';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import type { TileItem } from '~/kit/tiles/TileItem';
import { toQueryTime } from '~/kit/utilities/toQueryTime';
import { fetchMediaPlays } from '~/media/fetchMediaPlays';
import {
  parseFacets,
  parseMediaItemsToGridItems,
  parseMediaSuggestion,
  parseOneMediaSeries,
} from '~/mediaLists/tiles';
import { MediaItemService } from '~/service/MediaItemService';
import { MediaSeriesService } from '~/service/MediaSeriesService';
import { MediaSuggestionService } from '~/service/MediaSuggestionService';
import { facets } from '~/service/SearchService';

import { fetchCustomRowItems, fetchListRows } from './listRows';

/** Rows that are the same for all users reload after this time. */
const maxAgeMs = 10 * 60_000;

const firstPage = (size: number) =>
  [
    ['number', 1],
    ['size', size],
  ] as const;

/**
 * Loads data that is the same for all users of an app. After ten minutes it reloads on return. It
 * retries by itself, because a row that fails is hidden and has no retry button.
 */
function useGeneralLoad<Key extends LoadKey, Data>(
  key: Key,
  load: (read: Read & { appKey: string }, ...parts: PartsOf<Key>) => Promise<Data>,
) {
  const { appKey } = useShellContext().app;
  const result = useLoad(
    key,
    (read, ...parts: PartsOf<Key>) => load({ ...read, appKey }, ...parts),
    { storedFirst: true, isPublic: true, retries: true },
  );
  const [loadedAt, setLoadedAt] = useState(() => Date.now());
  useOnReturn(() => {
    if (!result.failure && Date.now() - loadedAt < maxAgeMs) return;
    setLoadedAt(Date.now());
    result.reload();
  });
  return result;
}

export const useRows = (listId: string) =>
  useGeneralLoad(['media-tab', listId], (read, listId) =>
    fetchListRows({
      ...read,
      listId,
      filters: [['mobile-tab-row-context.visible', 'true']],
    }),
  );

export const useCustomRow = (listId: string) =>
  useGeneralLoad(['media-tab-row', listId], (read, listId) =>
    fetchCustomRowItems({ ...read, listId }),
  );

/** The newest items, without streams that are running or still to come. */
export const useRecentlyAdded = () =>
  useGeneralLoad(['media-tab-recent'], async ({ appKey, ...read }) => {
    const response = await MediaItemService.getAll({
      ...read,
      appKey,
      filters: [
        ['app_key', appKey],
        ['broadcast.status|broadcast.status', 'null|on-demand'],
        ['status', 'published'],
      ],
      pages: firstPage(10),
      sorts: ['-date', '-created_at'],
      includes: ['images', 'video', 'audio'],
    });
    return parseMediaItemsToGridItems(jsonOf(response)._embedded['media-items']);
  });

export const useSeries = () =>
  useGeneralLoad(['media-tab-series'], async ({ appKey, ...read }): Promise<TileItem[]> => {
    const response = await MediaSeriesService.getAll({
      ...read,
      appKey,
      filters: [
        ['app_key', appKey],
        ['status', 'published'],
      ],
      pages: firstPage(10),
      sorts: ['-published_at'],
    });
    return jsonOf(response)._embedded['media-series'].map(parseOneMediaSeries);
  });

/** The speakers or topics with the most media. */
export const useTags = (tagType: 'speaker' | 'topic', size: number) =>
  useGeneralLoad(['media-tab-tags', tagType], async ({ appKey, ...read }, tagType) => {
    const request = { appFilterValue: appKey, tagType, page: 1, size, sort: 'count' };
    const response = await facets({ ...read, ...request, include: 'tags' });
    return parseFacets({ body: jsonOf(response) }, tagType);
  });

/** How long the header waits for the answer whether there is a stream. */
const liveTimeoutMs = 1000;

/**
 * The first stream that is running or starts within the hour. `isEnabled` is undefined until it is
 * known whether the church wants it. `isPending`: wait, because a stream may come.
 */
export function useUpcomingLive(isEnabled?: boolean) {
  const { appKey } = useShellContext().app;
  const isLate = useIsDue(liveTimeoutMs);
  const { data, failure, reload, status } = useLoad(
    isEnabled !== false && ['media-tab-live', appKey],
    async ({ signal }, appKey) => {
      const response = await MediaItemService.getAll({
        appKey,
        signal,
        filters: [
          ['app_key', appKey],
          ['broadcast.start_at', `<${toQueryTime(Date.now() + 3_600_000)}`],
          ['broadcast.end_at', `>${toQueryTime(Date.now())}`],
          ['status', 'published'],
        ],
        pages: [['size', 1]],
        includes: ['images', 'broadcast'],
      });
      return parseMediaItemsToGridItems(jsonOf(response)._embedded['media-items']);
    },
    { isPublic: true, retries: true },
  );
  useOnReturn(reload);
  return {
    // after a failed reload, the stream in `data` may be over
    stream: isEnabled && !failure ? data?.[0] : undefined,
    isPending: isEnabled !== false && status === 'loading' && !isLate,
    reload,
  };
}

/** The user and the app, or undefined for guests. */
function usePersonalKey() {
  const { app, tokens, user } = useShellContext();
  return tokens.user && user?.id ? ([user.id, app.appKey] as const) : undefined;
}

export function useContinuePlaying() {
  const personal = usePersonalKey();
  const load = useLoad(
    personal && ['media-plays', ...personal],
    ({ getFromCache, signal }, userID, appKey) => {
      const context = getFromCache ? CONTEXT_TYPES.CACHE : CONTEXT_TYPES.NETWORK;
      return fetchMediaPlays({ context, user: { userID }, appKey, signal });
    },
    { storedFirst: true, retries: true },
  );
  useOnReturn(load.reload);
  return personal && load;
}

export function useSuggestions() {
  const personal = usePersonalKey();
  const load = useLoad(
    personal && ['media-suggestions', ...personal],
    async (read, userId, appKey) => {
      const response = await MediaSuggestionService.getAll({
        ...read,
        appKey,
        filters: [
          ['end-user.id', userId],
          ['app_key', appKey],
        ],
      });
      return parseMediaSuggestion(jsonOf(response)._embedded['media-suggestions']);
    },
    { storedFirst: true, retries: true },
  );
  useOnReturn(load.reload);
  return personal && load;
}
