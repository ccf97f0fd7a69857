/*
 * Keeps one state object in a closure and tells its subscribers about each change.
 */
import { useSyncExternalStore } from 'react';

/** State outside React. Components that call `useState` re-render when it changes. */
export function createStore<State extends object>(state: State) {
  const listeners = new Set<() => void>();
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  const get = () => state;
  return {
    get,
    subscribe,
    set(changes: Partial<State>) {
      // Must create a new object: `useSyncExternalStore` compares snapshots by identity, and would
      // skip the render after a mutation.
      state = { ...state, ...changes };
      for (const listener of listeners) listener();
    },
    useState: () => useSyncExternalStore(subscribe, get),
  };
}
