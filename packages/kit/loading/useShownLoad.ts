import { hashKey } from '@tanstack/react-query';
import { useState } from 'react';

import type { ServiceError } from '../utilities/errorBodies';
import type { LoadError } from './bodyOf';
import { type OwnedKey, queryClient } from './queryClient';

export type Load<Data> = {
  /** A load is running, whether or not there is something to show meanwhile. */
  isLoading: boolean;
  /** The data belong to the last key: the new key's data have not come yet. */
  isPrevious: boolean;
  /** Loads again. A load that is still running is cancelled. */
  reload(): void;
} & (
  | { status: 'loading'; data?: undefined; failure?: undefined }
  /** There has never been an answer. `isLoading` tells that another attempt is running. */
  | { status: 'failed'; data?: undefined; failure: ServiceError }
  /** There is an answer, even if it is an empty one. `failure` tells that it could not be renewed. */
  | { status: 'ready'; data: Data; failure?: ServiceError }
);

interface Query<Data> {
  data?: Data;
  error: LoadError | null;
  isSuccess: boolean;
  isFetching: boolean;
  refetch(): Promise<unknown>;
}

interface Shown<Data> {
  /** Data and failure are shown for another key only within the same scope. */
  scope: string;
  data?: Data;
  /** The key that the data belong to. */
  source?: string;
  failure?: ServiceError;
}

/**
 * What a screen shows of a query. The library drops the last key's data as soon as the new key fails,
 * and an error as soon as the next attempt starts. Here data stay until newer data come, and a
 * failure stays until the next success.
 */
export function useShownLoad<Data>(
  queryKey: OwnedKey,
  { data, error, isSuccess, isFetching, refetch }: Query<Data>,
  keepsLast = true,
): Load<Data> {
  const [key, owner] = queryKey;
  const source = hashKey(queryKey);
  const scope = keepsLast ? hashKey([owner]) : source;

  const [last, setLast] = useState<Shown<Data>>({ scope });
  const before: Shown<Data> = last.scope === scope ? last : { scope };
  const shown: Shown<Data> = {
    ...before,
    ...(data !== undefined && { data, source }),
    failure: isSuccess ? undefined : (error?.failure ?? before.failure),
  };
  const isNew =
    shown.data !== last.data || shown.source !== last.source || shown.failure !== last.failure;
  if (isNew) setLast(shown);

  const common = {
    isLoading: isFetching,
    isPrevious: shown.data !== undefined && shown.source !== source,
    reload() {
      if (!key) return;
      void queryClient.cancelQueries({ queryKey, exact: true });
      void refetch();
    },
  };
  const { failure } = shown;
  if (shown.data !== undefined) return { ...common, status: 'ready', data: shown.data, failure };
  if (failure) return { ...common, status: 'failed', failure };
  return { ...common, status: 'loading' };
}
