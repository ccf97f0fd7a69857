/*
 * Tests when the hook asks for the status of a stream, what it shows meanwhile, and which answers
 * end the polling. It runs on the fake network with fake timers, which `seconds` moves on inside
 * `act`, so that renders are done before the next check.
 */
import { act, renderHook } from '#test';

import { network } from '#test/fakeNetwork';

import { logError } from '~/kit/crashReporter';

import { useLiveBroadcastPolling } from './useLiveBroadcastPolling';

jest.mock('~/service/guestToken', () => ({
  getGuestToken: async () => 'guest',
  replaceGuestToken: async () => null,
}));
jest.mock('~/kit/crashReporter');

const seconds = (count: number) => act(() => jest.advanceTimersByTimeAsync(count * 1000));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('shows the start and the end of a stream, also after failed requests', async () => {
  const start_at = new Date(Date.now() + 30_000).toISOString();
  const broadcast = { id: '1', status: 'scheduled', start_at } as const;
  const { result } = await renderHook(() => useLiveBroadcastPolling({ broadcast }));
  // Polling starts 10 seconds before the stream, so at second 20 of these 30.
  await seconds(18);
  expect(network.sent).toHaveLength(0);

  const expectAfter = async (answer: typeof network.answer, status: string, isLive: boolean) => {
    network.answer = answer;
    // One second more than the polling interval, so each step sees a new answer.
    await seconds(11);
    expect(result.current).toMatchObject({ broadcastData: { status }, isLive });
  };
  const answer = (status: string) => () => ({ body: { id: '1', status } });
  await expectAfter(network.offline, 'scheduled', true);
  await expectAfter(() => ({ status: 503 }), 'scheduled', true);
  await expectAfter(() => ({ status: 503 }), 'scheduled', true);
  await expectAfter(() => ({ status: 403, body: '<html>Blocked</html>' }), 'scheduled', true);
  await expectAfter(answer('live'), 'live', true);
  // The stream is no longer live, but polling goes on, or the next status would not arrive.
  await expectAfter(answer('ended'), 'ended', false);
  await expectAfter(answer('never-happened'), 'never-happened', false);
  expect(logError).toHaveBeenCalledTimes(1);

  const { length } = network.sent;
  await seconds(60);
  expect(network.sent).toHaveLength(length);
});

test.each([401, 403, 404])('stops polling after the status %d', async status => {
  // Each case has its own id, because the id is part of the key under which the status is loaded.
  const broadcast = { id: `refused-${status}`, status: 'live' } as const;
  network.answer = () => ({ status });
  const { result } = await renderHook(() => useLiveBroadcastPolling({ broadcast }));
  await seconds(60);
  expect(network.sent).toHaveLength(1);
  expect(result.current.isLive).toBe(true);
});
