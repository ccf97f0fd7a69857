import { type ComponentRef, type RefObject, useEffect, useEffectEvent } from 'react';
import type { View } from 'react-native';

import { onEscape } from '~/kit/overlays/onEscape';

/** Closes a menu when the user presses Escape, or anything outside `area`. */
export function useCloseOutside(
  area: RefObject<ComponentRef<typeof View> | null>,
  isOpen: boolean,
  close: () => void,
) {
  const closeMenu = useEffectEvent(close);
  useEffect(() => {
    if (!isOpen) return;
    const pressed = (event: MouseEvent) => {
      const target = event.target as Element;
      if ((area.current as unknown as HTMLElement).contains(target)) return;
      closeMenu();
      // otherwise a press on the video would also pause it
      if (!target.closest('a, button, [role=button], [role=link]')) event.stopPropagation();
    };
    document.addEventListener('click', pressed, true);
    const stopListening = onEscape(() => closeMenu());
    return () => {
      document.removeEventListener('click', pressed, true);
      stopListening();
    };
  }, [area, isOpen]);
}
