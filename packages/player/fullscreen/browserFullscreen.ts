import type { ComponentRef, RefObject } from 'react';
import type { View } from 'react-native';

/** Phones have no fullscreen of a browser. */
export function useBrowserFullscreen(
  _container: RefObject<ComponentRef<typeof View> | null>,
  _onChange: (isFullscreen: boolean) => void,
) {
  return { canEnter: () => false, enter() {}, exit() {} };
}
