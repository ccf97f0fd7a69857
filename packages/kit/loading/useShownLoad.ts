import { hashKey } from '@tanstack/react-query';
import { useState } from 'react';

import type { ServiceError } from '../utilities/failures';
import type { LoadError } from './bodyOf';
import { type OwnedKey, queryClient } from './queryClient';

export type Load<Data> = {
  /** True while a load is running, also when there are data already. */
  isLoading: boolean;
  /** True while `data` still belong to the previous key. */
  isPrevious: boolean;
  /** Loads again. Cancels a load that is still running. */
  reload(): void;
} & (
  | { status: 'loading'; data?: undefined; failure?: undefined }
  /** There are no data. `isLoading` is true while another attempt is running. */
  | { status: 'failed'; data?: undefined; failure: ServiceError }
  /** There are data, which may be empty. `failure` is set when the last reload failed. */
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
  /** The old data may stay on the screen for a new key of the same scope. */
  scope: string;
  data?: Data;
  /** The key of the data. */
  source?: string;
  failure?: ServiceError;
}

/**
 * Converts a query to what a screen shows. The library drops the old data when a new key fails, and
 * the error when the next attempt starts. Here data stay until newer data arrive, and a failure
 * stays until the next success.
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
