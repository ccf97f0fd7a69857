/*
 * Checks that a task runs once per call under a fake of the browser's lock manager, and that the
 * task's own error still reaches the caller.
 */
import { createTabLock } from './createTabLock';

afterEach(() => Reflect.deleteProperty(navigator, 'locks'));

test('runs a task once, and also where the browser refuses locks', async () => {
  const request = jest.fn(async (_name: string, task: () => Promise<unknown>) => task());
  Object.defineProperty(navigator, 'locks', { value: { request }, configurable: true });
  const withLock = createTabLock('gifts');
  const task = jest.fn(async () => 'done');
  expect(await withLock(task)).toBe('done');
  await expect(withLock(() => Promise.reject(new Error('offline')))).rejects.toThrow('offline');

  // Rejects before calling the task, so there is no result yet and the lock within this tab runs
  // it.
  request.mockRejectedValue(new Error('SecurityError'));
  expect(await withLock(task)).toBe('done');
  expect(task).toHaveBeenCalledTimes(2);
});
