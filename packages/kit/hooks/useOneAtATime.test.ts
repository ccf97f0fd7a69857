import { act, renderHook } from '#test';

import { useOneAtATime } from './useOneAtATime';

test('what is pressed twice at once is done once, and then again when it is pressed again', async () => {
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
