import { useState } from 'react';
import { Animated } from 'react-native';

import { createAnimation } from '~/kit/touch/feedback';

const stepMs = 50;
const restMs = 200;

/** Shakes a view, as a head that says no. */
export function useShake() {
  const [offset] = useState(() => new Animated.Value(0));

  /** Calls back shortly after the view stands still again. */
  function shake(onEnd?: () => void) {
    const steps = [10, -10, 10, 0].map(x => createAnimation(offset, x, stepMs));
    Animated.sequence(steps).start(() => setTimeout(() => onEnd?.(), restMs));
  }

  return { shakeStyle: { transform: [{ translateX: offset }] }, shake };
}
