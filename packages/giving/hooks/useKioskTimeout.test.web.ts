/*
 * Moves a fake clock past a donor's stay in an iframe and checks when the kiosk hook calls back.
 */
import { renderHook } from '#test';

import { useKioskTimeout } from './useKioskTimeout';

afterEach(() => jest.useRealTimers());

test('a kiosk doesn’t forget a donor who has just entered a card in the processor’s iframe', async () => {
  const onTimeout = jest.fn();
  const iframe = document.body.appendChild(document.createElement('iframe'));
  jest.useFakeTimers();
  await renderHook(() => useKioskTimeout(true, onTimeout));
  iframe.focus();
  jest.advanceTimersByTime(200_000);
  iframe.remove();
  jest.advanceTimersByTime(100_000);
  expect(onTimeout).not.toHaveBeenCalled();
  // The check at 201 s counted leaving the iframe as use, so the callback comes at 321 s, within
  // this step.
  jest.advanceTimersByTime(30_000);
  expect(onTimeout).toHaveBeenCalledTimes(1);
});
