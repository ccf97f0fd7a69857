import { createTabLock } from '~/kit/utilities/createTabLock';
import { within } from '~/kit/utilities/within';

/** After this time the next request may start, although the last one has no response yet. */
const timeoutMs = 30_000;

const withLock = createTabLock('keld:tokens');

/** Runs one token request at a time, because the service takes each refresh token only once. */
export const withTokenLock = <Result>(request: () => Promise<Result>) =>
  withLock(() => within(timeoutMs, request()));
