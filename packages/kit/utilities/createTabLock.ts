import { createLock } from './createLock';

/**
 * Like `createLock`, for what the tabs of a browser share. Where the browser has no locks, only the
 * tasks of this tab wait for each other.
 */
export function createTabLock(name: string) {
  const withLock = createLock();
  return <Result>(task: () => Promise<Result>): Promise<Result> => {
    const { locks } = globalThis.navigator ?? {};
    return locks ? (locks.request(name, task) as Promise<Result>) : withLock(task);
  };
}
