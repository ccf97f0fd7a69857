/*
 * Listens on the whole window, so the props for the caller's view stay empty.
 */
import { useEffect, useEffectEvent } from 'react';

/** Calls back whenever somebody uses the page. */
export function useActivity(onActivity: () => void) {
  const notify = useEffectEvent(onActivity);
  useEffect(() => {
    const listen = () => notify();
    const uses = ['pointerdown', 'keydown', 'wheel'];
    // Capturing notices a use even if a component stops the event.
    for (const use of uses) window.addEventListener(use, listen, true);
    return () => {
      for (const use of uses) window.removeEventListener(use, listen, true);
    };
  }, []);
  return {};
}
