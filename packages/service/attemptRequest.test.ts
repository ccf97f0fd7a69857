/*
 * Checks how a status becomes an error message, and how `attemptRequest` uses that message to
 * decide whether and when to send again. The waits run on a fake clock.
 */
import { attemptRequest, REQUEST_ERROR, validateResponse } from './attemptRequest';

test.each([
  [0, undefined, REQUEST_ERROR.NO_INTERNET],
  [400, undefined, REQUEST_ERROR.BAD_REQUEST],
  [403, undefined, REQUEST_ERROR.AUTHORIZATION],
  [404, undefined, REQUEST_ERROR.NOT_FOUND],
  [429, { 'retry-after': '2' }, 'Too many requests:2'],
  [503, undefined, REQUEST_ERROR.SERVER_ERROR],
  [409, undefined, ''],
])('status %s with the headers %j means "%s"', (status, headers, message) => {
  const check = () => validateResponse(status, headers);
  if (message) expect(check).toThrow(message);
  else expect(check).not.toThrow();
});

test.each([
  [['Server error', 'Unable to connect to the internet', ''], 3, 2000],
  [['Server error', 'Server error', 'Server error'], 3, 2000],
  [['Too many requests:0.25', ''], 2, 250],
  [['Too many requests:Fri, 01 Jan 2027 10:00:00 GMT', ''], 2, 1000],
  [['Authorization error'], 1, 0],
])('after the failures %j there are %i requests in %i ms', async (failures, count, ms) => {
  jest.useFakeTimers();
  const start = Date.now();
  const request = jest.fn(async () => {
    // Jest records a call before it runs the function, so the first call sees a length of 1 and
    // takes `failures[0]`.
    const message = failures[request.mock.calls.length - 1];
    if (message) throw new Error(message);
    return 'done';
  });
  const outcome = attemptRequest(request).catch(({ message }: Error) => message);
  await jest.runAllTimersAsync();
  expect(await outcome).toBe(failures.at(-1) || 'done');
  expect([request.mock.calls.length, Date.now() - start]).toEqual([count, ms]);
  jest.useRealTimers();
});
