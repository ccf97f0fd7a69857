import { createLock } from './createLock';

/**
 * Like `createLock`, for what the tabs of a browser share. Where the browser has no locks, or refuses
 * them because it blocks all storage, only the tasks of this tab wait for each other.
 */
export function createTabLock(name: string) {
  const withLock = createLock();
  return async <Result>(task: () => Promise<Result>): Promise<Result> => {
    let result: Promise<Result> | undefined;
    const start = () => (result = task());
    await globalThis.navigator?.locks?.request(name, start).catch(() => {});
    return result ?? withLock(task);
  };
}
