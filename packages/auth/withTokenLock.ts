import { createLock } from '~/kit/utilities/createLock';
import { within } from '~/kit/utilities/within';

/** After this time the next request may start, although the last one has no response yet. */
const timeoutMs = 30_000;

const withLock = createLock();

/**
 * Runs one token request at a time, because the service takes each refresh token only once. The
 * tabs of a browser share the token, so they share the lock too where the browser has locks.
 */
export function withTokenLock<Result>(request: () => Promise<Result>): Promise<Result | undefined> {
  const run = () => within(timeoutMs, request());
  const { locks } = globalThis.navigator ?? {};
  if (locks) return locks.request('keld:tokens', run) as Promise<Result | undefined>;
  return withLock(run);
}
