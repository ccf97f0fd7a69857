/*
 * Moves a running countdown on by one second at a time with fake timers, because an effect sets
 * each second's timer after the render before it.
 */
import { act, renderHook } from '#test';

import { useCountdownTimer } from './useCountdownTimer';

test('counts down to one, and can be restarted and stopped', async () => {
  jest.useFakeTimers();
  const { result } = await renderHook(() => useCountdownTimer(3));
  const after = async (seconds: number) => {
    await act(async () => jest.advanceTimersByTime(seconds * 1000));
    return [result.current.counter, result.current.isActive];
  };
  expect(await after(5)).toEqual([3, false]);
  await act(async () => result.current.start());
  expect(await after(0)).toEqual([3, true]);
  expect(await after(1)).toEqual([2, true]);
  expect(await after(1)).toEqual([1, true]);
  // From 1 it goes to 0, which shows as the full 3 seconds, no longer active.
  expect(await after(1)).toEqual([3, false]);
  await act(async () => result.current.start());
  await after(1);
  // Stops at 2: the pending timer is cleared, so 1 is never reached.
  await act(async () => result.current.stop());
  expect(await after(1)).toEqual([3, false]);
  jest.useRealTimers();
});
