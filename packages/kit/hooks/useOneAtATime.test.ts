/*
 * Renders the hook and drives its `run` with a mocked task. A call during a task is dropped, and
 * the hook accepts tasks again after a success as well as after a failure.
 */
import { act, renderHook } from '#test';

import { useOneAtATime } from './useOneAtATime';

test('runs a task once for a double press, and again for a later press', async () => {
  const { result } = await renderHook(() => useOneAtATime<'check'>());
  const check = jest.fn(async () => {});
  const pressTwice = () =>
    act(async () => {
      void result.current.run('check', check);
      // This call comes before React can render again, so the hook must refuse it by its ref, not
      // by its state.
      void result.current.run('check', check);
    });
  await pressTwice();
  expect(check).toHaveBeenCalledTimes(1);
  await pressTwice();
  expect(check).toHaveBeenCalledTimes(2);
});

test('runs the next task after one has failed', async () => {
  const { result } = await renderHook(() => useOneAtATime<'check'>());
  const check = jest.fn(() => Promise.reject(new Error('offline')));
  for (const times of [1, 2]) {
    await act(async () => expect(result.current.run('check', check)).rejects.toThrow('offline'));
    expect(check).toHaveBeenCalledTimes(times);
  }
});
