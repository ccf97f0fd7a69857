/*
 * Runs the cover on a fake clock, with plain elements in place of the list.
 */
import { ignoreMouseWhileScrolling } from './ignoreMouse';

test('messages ignore the mouse while its wheel turns, and not when the list moves by itself', () => {
  jest.useFakeTimers();
  const list = document.createElement('div');
  const cover = document.createElement('div');
  cover.hidden = true;
  const ignoresMouse = () => !cover.hidden;
  ignoreMouseWhileScrolling(list, cover);

  list.dispatchEvent(new Event('scroll')); // a new message
  expect(ignoresMouse()).toBe(false);

  list.dispatchEvent(new Event('wheel'));
  jest.advanceTimersByTime(80);
  // Restarts the 100 ms at 80, so the cover stays until 180: it is still there at 160 and gone at
  // 240.
  list.dispatchEvent(new Event('scroll'));
  jest.advanceTimersByTime(80);
  expect(ignoresMouse()).toBe(true);
  jest.advanceTimersByTime(80);
  expect(ignoresMouse()).toBe(false);
  jest.useRealTimers();
});
