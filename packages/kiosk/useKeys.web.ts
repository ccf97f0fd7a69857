import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** Calls back for the keys that are pressed while the screen is in front, wherever the focus is. */
export function useKeys(onKey: (key: string) => void) {
  const isFocused = useIsFocused();
  const handle = useEffectEvent((event: KeyboardEvent) => {
    const { altKey, ctrlKey, metaKey, defaultPrevented, key } = event;
    const target = event.target as HTMLElement;
    const isMeant = !altKey && !ctrlKey && !metaKey && !defaultPrevented;
    // a button, a field or a dialog has a use of its own for some keys
    const isTaken =
      target.closest('input, textarea, [role=dialog]') ||
      (key === 'Enter' && target.closest('button, a, [role=button], [role=link]'));
    if (isMeant && !isTaken) onKey(key);
  });

  useEffect(() => {
    if (!isFocused) return;
    const listen = (event: KeyboardEvent) => handle(event);
    document.addEventListener('keydown', listen);
    return () => document.removeEventListener('keydown', listen);
  }, [isFocused]);
}
