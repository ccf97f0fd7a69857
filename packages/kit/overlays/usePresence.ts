import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { createAnimation } from '../touch/feedback';

interface Presence {
  isVisible: boolean;
  /** how long it takes to come and to go, in milliseconds */
  enterMs: number;
  leaveMs: number;
  onShown?(): void;
  onHidden?(): void;
}

/**
 * Draws something from when it starts to come until it has gone. `progress` runs from 0, where it
 * is away, to 1, where it is in place.
 */
export function usePresence({ isVisible, enterMs, leaveMs, onShown, onHidden }: Presence) {
  const [isDrawn, setDrawn] = useState(isVisible);
  const [progress] = useState(() => new Animated.Value(0));
  if (isVisible && !isDrawn) setDrawn(true);

  const animate = useEffectEvent(() =>
    createAnimation(
      progress,
      isVisible ? 1 : 0,
      isVisible ? enterMs : leaveMs,
      Easing.out(Easing.cubic),
    ),
  );
  const tellShown = useEffectEvent(() => onShown?.());
  const tellHidden = useEffectEvent(() => onHidden?.());

  useEffect(() => {
    if (!isDrawn) return;
    const animation = animate();
    animation.start(({ finished }) => {
      if (!finished) return;
      if (isVisible) return tellShown();
      setDrawn(false);
      // what follows may open another sheet, which phones refuse while this one is still there
      setTimeout(tellHidden);
    });
    return () => animation.stop();
  }, [isDrawn, isVisible]);

  return { isDrawn, progress };
}
