/*
 * Checks that two waits for one hanging prefetch share a single time limit, counted from its
 * sending.
 */
import { prefetch, takePrefetched, waitForPrefetch } from './prefetch';

test('a screen that needs the stored and the new response waits only once for a request that hangs', async () => {
  jest.useFakeTimers();
  void prefetch('/sermon', () => new Promise(() => {}));
  const sendOwn = jest.fn();
  void waitForPrefetch('/sermon')
    .then(() => takePrefetched('/sermon'))
    .then(sendOwn);
  // Just past the limit of 10,000 ms; two full waits would last 20,000 ms.
  await jest.advanceTimersByTimeAsync(10_100);
  expect(sendOwn).toHaveBeenCalledWith(undefined);
  jest.useRealTimers();
});
