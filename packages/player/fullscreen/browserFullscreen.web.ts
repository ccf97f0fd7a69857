import { type ComponentRef, type RefObject, useEffect, useEffectEvent } from 'react';
import type { View } from 'react-native';

/** Makes the player's container fullscreen. iPhones can't: there, only the video itself can be. */
export function useBrowserFullscreen(
  container: RefObject<ComponentRef<typeof View> | null>,
  onChange: (isFullscreen: boolean) => void,
) {
  const getElement = () => container.current as unknown as HTMLElement;

  const report = useEffectEvent(() => onChange(document.fullscreenElement === getElement()));
  useEffect(() => {
    const changed = () => report();
    document.addEventListener('fullscreenchange', changed);
    return () => document.removeEventListener('fullscreenchange', changed);
  }, []);

  return {
    canEnter: () => document.fullscreenEnabled,
    enter: () => void getElement().requestFullscreen().catch(ignored),
    exit: () => void document.exitFullscreen().catch(ignored),
  };
}

const ignored = () => {}; // rejects without a press, or if fullscreen has already ended
