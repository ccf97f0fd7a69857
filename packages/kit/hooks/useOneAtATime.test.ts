import { act, renderHook } from '#test';

import { useOneAtATime } from './useOneAtATime';

test('runs a task once for a double press, and again for a later press', async () => {
  const { result } = await renderHook(() => useOneAtATime<'check'>());
  const check = jest.fn(async () => {});
  const pressTwice = () =>
    act(async () => {
      void result.current.run('check', check);
      void result.current.run('check', check);
    });
  await pressTwice();
  expect(check).toHaveBeenCalledTimes(1);
  await pressTwice();
  expect(check).toHaveBeenCalledTimes(2);
});
