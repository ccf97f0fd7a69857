/*
 * Checks how long the callback is held back under the default minimum of 1000 ms.
 */
import { minDelay } from './minDelay';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [300, 700],
  [1500, 0],
])('after a request of %d ms a loader stays for another %d ms', (end, left) => {
  const calledAfter: number[] = [];
  const start = Date.now();
  // A start of 0 would be falsy and count as now.
  minDelay({ start: 1, end: 1 + end, callback: () => calledAfter.push(Date.now() - start) });
  jest.runAllTimers();
  expect(calledAfter).toEqual([left]);
});
