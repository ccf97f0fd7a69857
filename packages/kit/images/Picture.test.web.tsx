import { act, fireEvent } from '@testing-library/react';

import { show } from '#test';

import { Picture } from './Picture';

const isVisible = (picture: Element) => getComputedStyle(picture).opacity !== '0';

test('a picture that fails to load is invisible, and loads when the connection is back', async () => {
  jest.useFakeTimers();
  await show(<Picture accessibilityLabel="A lake" source="https://images.test/1" />);
  const picture = () => document.querySelector('img')!;
  expect(isVisible(picture())).toBe(true);

  /** Whether the picture loads again within this time. */
  const isAskedAgain = (wait: () => void) => {
    const last = picture();
    act(wait);
    return picture() !== last;
  };
  const after = (milliseconds: number) => () => jest.advanceTimersByTime(milliseconds);
  fireEvent.error(picture());
  expect(isVisible(picture())).toBe(false);
  expect([isAskedAgain(after(4999)), isAskedAgain(after(1))]).toEqual([false, true]);
  fireEvent.error(picture());
  expect([isAskedAgain(after(9999)), isAskedAgain(after(1))]).toEqual([false, true]);
  fireEvent.error(picture());
  expect(isAskedAgain(() => window.dispatchEvent(new Event('online')))).toBe(true);

  fireEvent.load(picture());
  expect(isVisible(picture())).toBe(true);
  expect(isAskedAgain(after(600_000))).toBe(false);
  jest.useRealTimers();
});
