/*
 * Runs `GetAppHeaders` against a fake bridge that answers, throws, sends broken JSON or stays
 * silent. The module remembers a silent shell between calls, so the order of calls in the last
 * test matters.
 */
import { GetAppHeaders } from './appHeaders';
import { version } from './appVersion';
import { hostPlatform } from './host';

/**
 * Read at call time, so each test can swap the shell's behaviour. Jest lets a mock factory use an
 * outer variable only if its name starts with `mock`.
 */
let mockGetHeaders: ((callback: (headers: string) => void) => void) | undefined;
jest.mock('./PlatformBridge', () => ({
  PlatformBridge: {
    getHeaders: (callback: (headers: string) => void) => mockGetHeaders!(callback),
  },
}));

/**
 * Expected whether or not the shell answers.
 */
const ownHeaders = {
  'tov-keld-version': version,
  'X-Tov-Service': 'keld-app',
  ...(hostPlatform === 'web' && { 'tov-platform': 'web' }),
};
const fallback = {
  ...ownHeaders,
  'tov-active-appkey': 'NORTH1',
  'tov-app-version': version,
  'tov-device-os': hostPlatform,
};

test('adds our version to the headers of the shell', async () => {
  const shellHeaders = { 'tov-active-appkey': 'CHURCH', 'tov-app-version': '9.1' };
  mockGetHeaders = callback =>
    callback(JSON.stringify({ ...shellHeaders, 'tov-keld-version': 'of the shell' }));

  await expect(GetAppHeaders('NORTH1')).resolves.toEqual({ ...shellHeaders, ...ownHeaders });
});

test.each([
  [
    'throws',
    () => {
      throw new Error('no such operation');
    },
  ],
  ['returns invalid JSON', (callback: (headers: string) => void) => callback('{')],
])('uses only our own headers when the shell %s', async (_, shell) => {
  mockGetHeaders = shell;
  await expect(GetAppHeaders('NORTH1')).resolves.toEqual(fallback);
});

// The first call waits the full 3000 ms and marks the shell as silent, so the second waits 0. A
// late answer clears the mark, and the next call waits 3000 again.
test('waits once for a silent shell, and again after it has answered', async () => {
  jest.useFakeTimers();
  const waitMs = async () => {
    // Fake timers also replace `Date`, so the difference is simulated time.
    const start = Date.now();
    const headers = GetAppHeaders('NORTH1');
    await jest.runAllTimersAsync();
    await expect(headers).resolves.toEqual(fallback);
    return Date.now() - start;
  };
  let answer = (_headers: string) => {};
  mockGetHeaders = callback => (answer = callback);
  expect([await waitMs(), await waitMs()]).toEqual([3000, 0]);
  answer('{}');
  // Lets the promise callbacks run that clear the mark, before the next calls read it.
  await jest.runAllTimersAsync();
  expect([await waitMs(), await waitMs()]).toEqual([3000, 0]);
  jest.useRealTimers();
});
