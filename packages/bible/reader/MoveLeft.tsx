/*
 * Shifts its children to the left by `distance` in an endless loop that rests at both ends and
 * then jumps back to the start.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';

import { useNativeDriver } from '~/kit/touch/feedback';

export interface MoveLeftProps extends ViewProps {
  distance: number;
}

/** Moves its children to the left, again and again. */
export function MoveLeft({ distance, style, ...view }: MoveLeftProps) {
  // Kept in state, so that a new render goes on with the same value.
  const [x] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const easing = Easing.inOut(Easing.ease);
    // One round takes 500 + 900 + 600 = 2000 ms, of which only the middle part moves.
    const move = Animated.timing(x, { toValue: -distance, duration: 900, easing, useNativeDriver });
    const animation = Animated.loop(
      Animated.sequence([Animated.delay(500), move, Animated.delay(600)]),
    );
    animation.start();
    // Also runs when `distance` changes, before the loop with the new distance starts.
    return () => animation.stop();
  }, [x, distance]);

  return <Animated.View {...view} style={[style, { transform: [{ translateX: x }] }]} />;
}
