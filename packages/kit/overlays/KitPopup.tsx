import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface KitPopupProps {
  /** What it is attached to: an icon or a text, which it makes a button. */
  children: ReactNode;
  content: ReactNode;
  triggerType?: 'hover' | 'click';
  position?: 'bottom left' | 'bottom right' | 'top left' | 'top right';
  /** Opens or closes it from outside. Without it, it opens by itself. */
  isOpen?: boolean;
  /** Called with false when it closes. */
  setIsOpen?(isOpen: boolean): void;
  contentStyle?: StyleProp<ViewStyle>;
  zIndex?: number;
  /** How a screen reader names what opens it. */
  'aria-label'?: string;
}

/** Popups belong to pages with a mouse. Phones open a sheet instead. */
export const KitPopup = ({ children }: KitPopupProps) => children;
