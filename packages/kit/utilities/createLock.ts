/**
 * Returns a function that runs tasks one after the other, also after one has failed. For changes that
 * read a stored value and write it back: two at the same time would overwrite each other.
 */
export function createLock() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(task: () => Promise<Result>): Promise<Result> => {
    const result = last.then(task);
    last = result.catch(() => {});
    return result;
  };
}
