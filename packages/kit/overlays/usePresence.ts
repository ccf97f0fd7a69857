import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { createAnimation } from '../touch/feedback';

interface Presence {
  isVisible: boolean;
  /** Duration of the opening animation. */
  enterMs: number;
  /** Duration of the closing animation. */
  leaveMs: number;
  onShown?(): void;
  onHidden?(): void;
}

/**
 * Keeps an element mounted until its closing animation has ended. `progress` is 0 while it is
 * hidden and 1 when it is fully shown.
 */
export function usePresence({ isVisible, enterMs, leaveMs, onShown, onHidden }: Presence) {
  const [isMounted, setMounted] = useState(isVisible);
  const [progress] = useState(() => new Animated.Value(0));
  if (isVisible && !isMounted) setMounted(true);

  const animate = useEffectEvent(() =>
    createAnimation(
      progress,
      isVisible ? 1 : 0,
      isVisible ? enterMs : leaveMs,
      Easing.out(Easing.cubic),
    ),
  );
  const notifyShown = useEffectEvent(() => onShown?.());
  const notifyHidden = useEffectEvent(() => {
    // it may be visible again by now
    if (!isVisible) onHidden?.();
  });

  useEffect(() => {
    if (!isMounted) return;
    const animation = animate();
    animation.start(({ finished }) => {
      if (!finished) return;
      if (isVisible) return notifyShown();
      setMounted(false);
      // later, as it may open another sheet, which phones refuse before this one has unmounted
      setTimeout(notifyHidden);
    });
    return () => animation.stop();
  }, [isMounted, isVisible]);

  return { isMounted, progress };
}
