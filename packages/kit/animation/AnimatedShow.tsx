import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Platform, StyleSheet, type ViewProps, type ViewStyle } from 'react-native';

import { createAnimation } from '../touch/feedback';

export interface AnimatedShowProps extends ViewProps {
  show?: boolean;
  /** In milliseconds. */
  animationDuration?: number;
  /** The hidden content keeps its place in the layout, and its state. By default it unmounts. */
  keepElementSize?: boolean;
  /** Called when the content has faded out. */
  onHidden?(): void;
  children?: ReactNode;
}

/** Fades its content in and out. */
export function AnimatedShow({
  show = false,
  animationDuration = 125,
  keepElementSize = false,
  onHidden,
  style,
  ...view
}: AnimatedShowProps) {
  const [opacity] = useState(() => new Animated.Value(show ? 1 : 0));
  const [isVisible, setVisible] = useState(show);
  if (show && !isVisible) setVisible(true);

  const notifyHidden = useEffectEvent(() => onHidden?.());
  useEffect(() => {
    if (!isVisible) return;
    const animation = createAnimation(opacity, show ? 1 : 0, animationDuration);
    animation.start(({ finished }) => {
      if (!finished || show) return;
      setVisible(false);
      notifyHidden();
    });
    return () => animation.stop();
  }, [opacity, show, isVisible, animationDuration]);

  if (!isVisible && !keepElementSize) return null;
  return (
    <Animated.View
      {...view}
      aria-hidden={!isVisible || undefined}
      style={[style, { opacity }, !show && styles.leaving, !isVisible && styles.hidden]}
    />
  );
}

/** The name that other projects use. */
export { AnimatedShow as KitFadeView };

const styles = StyleSheet.create({
  leaving: { pointerEvents: 'none' },
  // in browsers, the keyboard could still reach transparent controls
  hidden: Platform.select({ web: { visibility: 'hidden' } as ViewStyle, default: {} }),
});
