import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface KitPopupProps {
  /** The icon or text that opens the popup. It becomes a button. */
  children: ReactNode;
  /** A function gets `close`, which closes the popup. */
  content: ReactNode | ((close: () => void) => ReactNode);
  triggerType?: 'hover' | 'click';
  position?: 'bottom left' | 'bottom right' | 'top left' | 'top right';
  /** Controls the popup. Without it, the popup has its own state. */
  isOpen?: boolean;
  /** Called with false when it closes. */
  setIsOpen?(isOpen: boolean): void;
  contentStyle?: StyleProp<ViewStyle>;
  zIndex?: number;
  /** Label for screen readers of the button that opens the popup. */
  'aria-label'?: string;
}

/** Only browsers have popups. On phones this renders just the children: open a sheet instead. */
export const KitPopup = ({ children }: KitPopupProps) => children;
