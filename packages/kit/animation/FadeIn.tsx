/*
 * Animates a view's opacity from 0 to 1 after it mounts, fast at first and then slowing down. The
 * animated value lives in state, so re-renders do not restart the fade.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';

import { createAnimation } from '../touch/feedback';

export interface FadeInProps extends ViewProps {
  /** In milliseconds. */
  duration?: number;
  children?: ReactNode;
}

/** A view that fades in when it mounts. */
export function FadeIn({ duration = 300, style, ...view }: FadeInProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    createAnimation(opacity, 1, duration, Easing.out(Easing.ease)).start();
  }, [opacity, duration]);
  return <Animated.View {...view} style={[style, { opacity }]} />;
}
