import type { ComponentRef, RefObject } from 'react';
import type { View } from 'react-native';

/** Only browsers show the menu that this closes. */
export function useCloseOutside(
  _area: RefObject<ComponentRef<typeof View> | null>,
  _isOpen: boolean,
  _close: () => void,
) {}
