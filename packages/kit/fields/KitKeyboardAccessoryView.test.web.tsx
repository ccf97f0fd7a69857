/*
 * Simulates the browser's visual viewport to check where the row above the on-screen keyboard
 * goes, and that pressing it leaves the focus alone.
 */
import { Text } from 'react-native';

import { act, screen, show } from '#test';

import { KitKeyboardAccessoryView } from './KitKeyboardAccessoryView';

test('moves up with the on-screen keyboard, and keeps the focus in the field when pressed', async () => {
  // A real event target, so that the component can listen for the `resize` events sent below.
  const viewport = Object.assign(new EventTarget(), { height: 768, offsetTop: 0, scale: 1 });
  Object.assign(window, { innerHeight: 768, visualViewport: viewport });
  await show(
    <KitKeyboardAccessoryView>
      <Text>@example.org</Text>
    </KitKeyboardAccessoryView>,
  );
  const row = screen.getByText('@example.org') as unknown as HTMLElement;
  jest
    .spyOn(Element.prototype, 'getBoundingClientRect')
    .mockReturnValue({ bottom: 748 } as DOMRect);

  // The keyboard now leaves 468 of 768 visible. The row's bottom edge is at 748, so it has to rise
  // by 748 - 468 = 280.
  viewport.height = 468;
  await act(async () => viewport.dispatchEvent(new Event('resize')));
  expect(row.parentElement!.style.transform).toBe('translateY(-280px)');

  // the keyboard is closed, and the row is below the visible part of the page
  jest
    .spyOn(Element.prototype, 'getBoundingClientRect')
    .mockReturnValue({ bottom: 1600 } as DOMRect);
  viewport.height = 768;
  await act(async () => viewport.dispatchEvent(new Event('resize')));
  expect(row.parentElement!.style.transform).toBe('translateY(0px)');

  // Moving the focus is a default action of `mousedown`, and it can be prevented because the event
  // is cancelable.
  const down = new MouseEvent('mousedown', { bubbles: true, cancelable: true });
  row.dispatchEvent(down);
  expect(down.defaultPrevented).toBe(true);
});
