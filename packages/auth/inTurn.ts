let last: Promise<unknown> = Promise.resolve();

/**
 * Does one piece of work after another: each refresh token is taken only once. The tabs of a browser
 * share it, so they take turns too, where the page may ask for that.
 */
export function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
  const { locks } = globalThis.navigator ?? {};
  if (locks) return locks.request('keld:tokens', work) as Promise<Result>;
  const result = last.then(work);
  last = result.catch(() => {});
  return result;
}
