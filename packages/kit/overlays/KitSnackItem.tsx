import { useEffect, useEffectEvent, useState } from 'react';
import { AccessibilityInfo, Animated, StyleSheet } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '../tokens';
import type { RootMessage } from './messageQueue';
import { usePresence } from './usePresence';
import { withinParent } from './withinParent';

export interface KitSnackItemProps {
  message: string;
  /** In milliseconds. */
  duration: number;
  animationsEnabled?: boolean;
  autoHide?: boolean;
  onHide?(): void;
  /** Distance from the bottom edge. */
  marginBottom?: number;
  /** The message of `KitSnack` that it shows. It is removed when this hides. */
  root?: RootMessage;
}

/** A short message that hides by itself. Render it in a `SnackArea`. */
export function KitSnackItem({
  message,
  duration,
  animationsEnabled = true,
  autoHide = true,
  marginBottom = KitSpacing.xl,
  onHide,
  root,
}: KitSnackItemProps) {
  const [isVisible, setVisible] = useState(true);
  function hide() {
    onHide?.();
    root?.remove();
  }
  const { isMounted, progress } = usePresence({
    isVisible,
    enterMs: animationsEnabled ? 200 : 0,
    leaveMs: animationsEnabled ? 150 : 0,
    onHidden: hide,
  });

  useEffect(() => {
    if (!autoHide) return;
    const timer = setTimeout(() => setVisible(false), duration);
    return () => clearTimeout(timer);
  }, [autoHide, duration]);

  // only for phones: browsers announce the role "alert" below
  const announce = useEffectEvent(() => AccessibilityInfo.announceForAccessibility(message));
  useEffect(() => announce(), []);

  if (!isMounted) return null;
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [KitSpacing.l, 0] });
  return (
    <Animated.View
      role="alert"
      aria-live="polite"
      style={[styles.item, { marginBottom, opacity: progress, transform: [{ translateY }] }]}>
      <KitText white onPress={hide}>
        {message}
      </KitText>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  item: {
    ...StyleSheet.flatten(KitShadow.l),
    maxWidth: withinParent(480),
    padding: KitSpacing.l,
    borderRadius: KitRadius.l,
    backgroundColor: KitColors.N900,
    // sets it apart from a dark button or page below it
    borderWidth: 1,
    borderColor: KitColors.N600,
  },
});
