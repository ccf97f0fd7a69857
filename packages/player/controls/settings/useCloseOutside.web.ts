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
    const pressed = ({ target }: PointerEvent) => {
      const element = area.current as unknown as HTMLElement;
      if (!element.contains(target as Node)) closeMenu();
    };
    document.addEventListener('pointerdown', pressed, true);
    const stopListening = onEscape(() => closeMenu());
    return () => {
      document.removeEventListener('pointerdown', pressed, true);
      stopListening();
    };
  }, [area, isOpen]);
}
