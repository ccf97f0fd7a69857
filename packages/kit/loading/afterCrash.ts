import { hashKey, type Query } from '@tanstack/react-query';

import { within } from '../utilities/within';
import { type OwnedKey, queryClient } from './queryClient';

/** The loads whose data may have crashed a screen, by the hash of their key. */
const suspects = new Set<string>();

/** The data that suspects had in memory. They are used again only if the service doesn't answer. */
const setAside = new WeakMap<Query, unknown>();

/** A slow service doesn't delay the next attempt for longer. */
const reloadMs = 5000;

/** Error boundaries call this when they catch an error. */
export function suspectLoads() {
  for (const { queryHash } of queryClient.getQueryCache().getAll()) suspects.add(queryHash);
}

/**
 * Error boundaries call this before they render again. From then on, loads that may have caused the
 * crash ask the service before they use a stored copy: otherwise the same data would crash the screen
 * again. Resolves when screens that are still open have loaded again, because they may share the data.
 */
export async function loadAgainAfterCrash() {
  suspectLoads();
  for (const query of queryClient.getQueryCache().findAll({ type: 'inactive' })) {
    if (query.state.data === undefined) continue;
    setAside.set(query, query.state.data);
    query.reset();
  }
  await within(reloadMs, queryClient.refetchQueries({ type: 'active' }));
}

export const isSuspect = (queryKey: OwnedKey) => suspects.has(hashKey(queryKey));

/** Call this when a load that has asked the service first has new data. */
export const clearSuspicion = (queryKey: OwnedKey) => void suspects.delete(hashKey(queryKey));

/** Restores the data that the load had in memory before the crash. Returns whether there are any. */
export function restoreData(queryKey: OwnedKey) {
  const query = queryClient.getQueryCache().find({ queryKey });
  const data = query && setAside.get(query);
  if (data !== undefined) queryClient.setQueryData(queryKey, data);
  return data !== undefined;
}
