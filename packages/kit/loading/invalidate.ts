import { type OwnedKey, queryClient } from './queryClient';

/**
 * Call this after a write: every load whose key begins with these parts is now out of date. Mounted
 * screens load it again at once, others when they open.
 *
 *     invalidate('series')      // all series
 *     invalidate('series', '7') // this one
 */
export function invalidate(...key: readonly [name: string, ...parts: unknown[]]) {
  const filters = { queryKey: [key] };
  // a first load that began before the write would otherwise count as the new one
  void queryClient.cancelQueries(filters);
  void queryClient.invalidateQueries(filters);
}

/** Removes all that was loaded for a signed-in person. `packages/auth` calls it when they leave. */
export function forgetPersonalLoads() {
  queryClient.removeQueries({
    predicate: ({ queryKey }) => Boolean((queryKey as unknown as OwnedKey)[1].person),
  });
}
