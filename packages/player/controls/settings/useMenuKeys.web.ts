import { type ComponentRef, type RefObject, useLayoutEffect } from 'react';
import type { View } from 'react-native';

/**
 * Lets the keyboard use a menu: the first item gets the focus, also when the menu shows another `list`,
 * and the arrow keys move it. When the menu closes, the focus returns to the button that opened it.
 */
export function useMenuKeys(menu: RefObject<ComponentRef<typeof View> | null>, list: unknown) {
  useLayoutEffect(() => {
    const element = menu.current as unknown as HTMLElement;
    const opener = document.activeElement as HTMLElement | null;

    function pressed(event: KeyboardEvent) {
      const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
      if (!step) return;
      event.preventDefault();
      event.stopPropagation(); // these keys also change the volume
      const items = itemsOf(element);
      const next = items.indexOf(document.activeElement as HTMLElement) + step;
      items.at(next % items.length)?.focus();
    }
    element.addEventListener('keydown', pressed);
    return () => {
      element.removeEventListener('keydown', pressed);
      const { activeElement, body } = document;
      const isLost = activeElement === body; // the chosen item may be gone already
      if (isLost || element.contains(activeElement)) opener?.focus({ preventScroll: true });
    };
  }, [menu]);

  useLayoutEffect(() => {
    itemsOf(menu.current as unknown as HTMLElement)[0]?.focus({ preventScroll: true });
  }, [menu, list]);
}

const itemsOf = (menu: HTMLElement) =>
  Array.from(menu.querySelectorAll<HTMLElement>('[role=menuitem]'));
