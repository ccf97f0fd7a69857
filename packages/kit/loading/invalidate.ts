import { type OwnedKey, queryClient } from './queryClient';

type Key = readonly [name: string, ...parts: unknown[]];

/**
 * Call this after a write. Every load whose key begins with these parts is out of date: open
 * screens load again at once, and others when they open.
 *
 *     invalidate('series')      // all series
 *     invalidate('series', '7') // this one
 */
export function invalidate(...key: Key) {
  void loadAgain(...key);
}

/** Does the same as `invalidate`, and resolves when the open screens have loaded again. */
export function loadAgain(...key: Key) {
  const filters = { queryKey: [key] };
  // otherwise a first load that began before the write would not be repeated
  void queryClient.cancelQueries(filters);
  return queryClient.invalidateQueries(filters);
}

/** Removes the data of signed-in users. `packages/auth` calls it when a user signs out. */
export function forgetPersonalLoads() {
  queryClient.removeQueries({
    predicate: ({ queryKey }) => Boolean((queryKey as unknown as OwnedKey)[1].person),
  });
}
