/*
 * Checks which hosts get the token in a request's headers, and that `attempt` sets no time limit.
 */
import { platformDomains } from '~/kit/environment';

import { attempt, getHeaders } from './requests';

// The second host merely begins with a platform domain, so comparing prefixes would give it the
// token.
test.each([
  [`https://${platformDomains[0]}/authorize`, 'Bearer guest'],
  [`https://${platformDomains[0]}.elsewhere.test/authorize`, undefined],
])('a request to %s has the Authorization %s', async (url, expected) => {
  expect((await getHeaders(url, 'guest')).Authorization).toBe(expected);
});

test('waits for a slow service, which may still accept a code', async () => {
  // Fake timers let the five minutes pass at once.
  jest.useFakeTimers();
  const result = attempt(() => new Promise(resolve => setTimeout(resolve, 300_000, 'accepted')));
  await jest.advanceTimersByTimeAsync(300_000);
  jest.useRealTimers();
  expect(await result).toBe('accepted');
});
