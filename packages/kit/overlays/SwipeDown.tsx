import type { ReactElement } from 'react';
import type { Animated } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';

import { isSwipe } from './isSwipe';

export interface SwipeDownProps {
  isEnabled: boolean;
  /** How far the finger has pulled the content down, in points. */
  pulled: Animated.Value;
  onRelease(isSwipe: boolean): void;
  children: ReactElement;
}

/** Lets people pull its content down, unless the gesture scrolls something inside. */
export function SwipeDown({ isEnabled, pulled, onRelease, children }: SwipeDownProps) {
  const pan = usePanGesture({
    enabled: isEnabled,
    disableReanimated: true,
    testID: 'swipe-down',
    // more than scroll views need, so that they get the gesture first
    activeOffsetY: 15,
    failOffsetY: -15,
    failOffsetX: [-15, 15],
    onUpdate: ({ translationY }) => pulled.setValue(Math.max(0, translationY)),
    onDeactivate: ({ translationY, velocityY }) =>
      onRelease(isSwipe(translationY, velocityY / 1000)),
  });
  return <GestureDetector gesture={pan}>{children}</GestureDetector>;
}
