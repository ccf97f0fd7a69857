import { cloneElement, type ReactElement, useState } from 'react';
import { Platform } from 'react-native';

import { isHoverEnabled } from './hover';

interface HoverableProps {
  onHoverIn?(): void;
  onHoverOut?(): void;
  onHoverMove?(event: unknown): void;
  /** One element, or a function that draws one and is told whether the mouse rests on it. */
  children: ReactElement | ((isHovered: boolean) => ReactElement);
}

/** Tells when the mouse comes and goes. The one element inside gives up its own handlers of those events. */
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
