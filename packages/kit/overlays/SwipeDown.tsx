import type { ReactElement } from 'react';
import type { Animated } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';

import { isSwipe } from './isSwipe';

export interface SwipeDownProps {
  isEnabled: boolean;
  /** follows the finger */
  pulled: Animated.Value;
  onLetGo(isSwipe: boolean): void;
  children: ReactElement;
}

/** Lets people pull its content down, except where that scrolls something inside. */
export function SwipeDown({ isEnabled, pulled, onLetGo, children }: SwipeDownProps) {
  const pan = usePanGesture({
    enabled: isEnabled,
    disableReanimated: true,
    testID: 'swipe-down',
    // a scroll view takes the finger sooner
    activeOffsetY: 15,
    failOffsetY: -15,
    failOffsetX: [-15, 15],
    onUpdate: ({ translationY }) => pulled.setValue(Math.max(0, translationY)),
    onDeactivate: ({ translationY, velocityY }) => onLetGo(isSwipe(translationY, velocityY / 1000)),
  });
  return <GestureDetector gesture={pan}>{children}</GestureDetector>;
}
