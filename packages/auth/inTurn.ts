import { within } from '~/kit/utilities/within';

/** A dead network must not hold up for ever whoever comes next. */
const patienceMs = 30_000;

let last: Promise<unknown> = Promise.resolve();

/**
 * Does one piece of work after another: each refresh token is taken only once. The tabs of a browser
 * share it, so they take turns too, where the page may ask for that.
 */
export function inTurn<Result>(work: () => Promise<Result>): Promise<Result | undefined> {
  const turn = () => within(patienceMs, work());
  const { locks } = globalThis.navigator ?? {};
  if (locks) return locks.request('keld:tokens', turn) as Promise<Result | undefined>;
  const result = last.then(turn);
  last = result.catch(() => {});
  return result;
}
