import { useQuery } from '@tanstack/react-query';

import { isNotFound, type ServiceError } from '../utilities/failures';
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

export interface Options<Data> extends LoadOptions {
  /**
   * Loads again at this interval, in milliseconds, while the page is visible. A function can choose
   * it by the data, and ends the repetition by returning nothing.
   */
  every?: number | ((data?: Data) => number | undefined);
  /** Components that mount within so many milliseconds after a load use its data. */
  maxAge?: number;
  /**
   * Retries every 10 seconds after a failure, except if there is no such record. A function chooses by
   * the failure.
   */
  retries?: boolean | ((failure: ServiceError) => boolean);
}

const retryMs = 10_000;

/**
 * Loads data for a screen, and loads again when the key, the signed-in user or the app changes.
 *
 *     const series = useLoad(seriesId && ['series', seriesId], async (read, seriesId) =>
 *       bodyOf(await FeedsService.getMediaSeries({ seriesId, ...read })),
 *     );
 *
 * The loader returns the data or throws. Components with the same key share one load. Call
 * `invalidate` after a write.
 */
export function useLoad<Key extends LoadKey, Data>(
  key: Key | NoKey,
  load: (read: Read, ...parts: PartsOf<Key>) => Promise<Data | undefined>,
  { storedFirst, keepsLast, isPublic, every, maxAge, retries }: Options<Data> = {},
): Load<Data> {
  const queryKey: OwnedKey = [key || null, useOwner(isPublic)];

  const canRetry = (failure: ServiceError) =>
    typeof retries === 'function' ? retries(failure) : retries && !isNotFound(failure);

  const query = useQuery<Data, LoadError>(
    {
      queryKey,
      enabled: Boolean(key),
      gcTime: gcTimeFor(storedFirst),
      staleTime: maxAge,
      queryFn: ({ signal }) =>
        callLoader(getFromCache => load({ getFromCache, signal }, ...partsOf(key as Key)), {
          queryKey,
          signal,
          storedFirst,
        }),
      refetchInterval({ state: { data, error } }) {
        if (error && canRetry(error.failure)) return retryMs;
        return (typeof every === 'function' ? every(data) : every) ?? false;
      },
    },
    queryClient,
  );
  return useShownLoad(queryKey, query, keepsLast);
}
