import { cloneElement, type ReactElement, useState } from 'react';
import { Platform } from 'react-native';

import { isHoverEnabled } from './hover';

interface HoverableProps {
  onHoverIn?(): void;
  onHoverOut?(): void;
  onHoverMove?(event: unknown): void;
  /** One element, or a function that renders one and gets whether the mouse is over it. */
  children: ReactElement | ((isHovered: boolean) => ReactElement);
}

/** Reports when the mouse enters or leaves its child. Replaces the child's own mouse handlers. */
export function Hoverable({ onHoverIn, onHoverOut, onHoverMove, children }: HoverableProps) {
  const [isHovered, setHovered] = useState(false);
  const [showsHover, setShowsHover] = useState(true);

  const mouse = {
    onMouseEnter() {
      if (!isHoverEnabled() || isHovered) return;
      onHoverIn?.();
      setHovered(true);
    },
    onMouseLeave() {
      if (!isHovered) return;
      onHoverOut?.();
      setHovered(false);
    },
    onMouseMove(event: unknown) {
      if (isHoverEnabled() && isHovered) onHoverMove?.(event);
    },
  };
  const touch = {
    onPressIn: () => setShowsHover(false),
    onPressOut() {},
    onResponderGrant: () => setShowsHover(false),
    onResponderRelease: () => setShowsHover(true),
  };

  const child = typeof children === 'function' ? children(showsHover && isHovered) : children;
  return cloneElement(child, Platform.OS === 'web' ? mouse : { ...mouse, ...touch });
}
