import { type InfiniteData, useInfiniteQuery } from '@tanstack/react-query';
import { useState } from 'react';

import type { ServiceError } from '../utilities/failures';
import type { LoadError } from './bodyOf';
import {
  callLoader,
  gcTimeFor,
  type LoadKey,
  type LoadOptions,
  type NoKey,
  type PartsOf,
  partsOf,
  type Read,
  useOwner,
} from './loader';
import { type OwnedKey, queryClient } from './queryClient';
import { type Load, useShownLoad } from './useShownLoad';

export interface Page<Item> {
  items: Item[];
  /** The number of the next page. Absent on the last one. */
  next?: number;
}

interface PageRead extends Read {
  /** 1 for the first page, then the `next` of the page before. */
  page: number;
}

/** `data` has the items of all pages that are loaded. */
export type Pages<Item> = Load<Item[]> & {
  hasMore: boolean;
  /** Loads the next page. Calls while that page is loading do nothing. */
  loadMore(): void;
  /** For the list: loads the next page, but not after a failure, or the list would go on retrying. */
  onEndReached(): void;
  isLoadingMore: boolean;
  /** Set when the next page failed to load. `loadMore` tries again. */
  moreFailure?: ServiceError;
  /** For pull-to-refresh: loads the first page, and replaces the list with it. */
  refresh(): void;
  isRefreshing: boolean;
};

const itemsOf = <Item>({ pages }: InfiniteData<Page<Item>>) => pages.flatMap(({ items }) => items);

/**
 * Loads a list page by page.
 *
 *     const sermons = usePages(['sermons', topic], ({ page, ...read }, topic) =>
 *       loadSermons({ topic, page, ...read }), // returns { items, next }
 *     );
 *
 * `reload` and `invalidate` load all these pages again, so the scroll position stays.
 */
export function usePages<Key extends LoadKey, Item>(
  key: Key | NoKey,
  load: (read: PageRead, ...parts: PartsOf<Key>) => Promise<Page<Item> | undefined>,
  { storedFirst, keepsLast, isPublic }: LoadOptions = {},
): Pages<Item> {
  const queryKey: OwnedKey = [key || null, useOwner(isPublic), 'pages'];
  const options = {
    queryKey,
    gcTime: gcTimeFor(storedFirst),
    initialPageParam: 1,
    getNextPageParam: ({ next }: Page<Item>) => next,
    queryFn: ({ signal, pageParam: page }: { signal: AbortSignal; pageParam: number }) =>
      callLoader(getFromCache => load({ getFromCache, signal, page }, ...partsOf(key as Key)), {
        queryKey,
        signal,
        storedFirst,
        toQueryData: stored => ({ pages: [stored], pageParams: [page] }),
      }),
  };
  const query = useInfiniteQuery<Page<Item>, LoadError, Item[], OwnedKey, number>(
    { ...options, enabled: Boolean(key), select: itemsOf },
    queryClient,
  );
  const { data, error, isFetchingNextPage: isLoadingMore, refetch } = query;
  const isLoading = query.isFetching && !isLoadingMore;
  const hasMoreFailed = query.isFetchNextPageError && !isLoadingMore;
  const shown = useShownLoad(
    queryKey,
    {
      data,
      error,
      isSuccess: query.isSuccess || query.isFetchNextPageError,
      isFetching: isLoading,
      refetch,
    },
    keepsLast,
  );

  const [isRefreshing, setRefreshing] = useState(false);

  async function loadMore() {
    const { isError } = await query.fetchNextPage({ cancelRefetch: false });
    // if a reload was running, the call above only waited for it
    const isShown = queryClient.getQueryCache().find({ queryKey, type: 'active' });
    if (isLoading && !isError && isShown) void query.fetchNextPage({ cancelRefetch: false });
  }

  async function refresh() {
    setRefreshing(true);
    void queryClient.cancelQueries({ queryKey, exact: true });
    await queryClient.infiniteQuery({ ...options, pages: 1 }).catch(() => {}); // see `failure`
    setRefreshing(false);
  }

  const hasMore = query.hasNextPage && !shown.isPrevious;
  return {
    ...shown,
    hasMore,
    loadMore: () => void (hasMore && loadMore()),
    onEndReached: () => void (hasMore && !hasMoreFailed && loadMore()),
    isLoadingMore,
    moreFailure: hasMoreFailed ? error?.failure : undefined,
    refresh: () => void (key && refresh()),
    isRefreshing,
  };
}
