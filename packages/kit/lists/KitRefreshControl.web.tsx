/*
 * Draws pull-to-refresh for browsers as a circle on top of the wrapped list. A single animated
 * value, the pull distance, connects everything: `SwipeDown` receives it, `release` and the effect
 * animate it, and the circle's position and opacity are derived from it. The parent owns
 * `refreshing`. While it is true, the effect holds the circle at the full distance and swiping is
 * disabled.
 */
import { type ReactElement, useEffect, useState } from 'react';
import { Animated, type RefreshControlProps, StyleSheet, View } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import { KitLoader } from '../loader/KitLoader';
import { SwipeDown } from '../overlays/SwipeDown';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '../tokens';
import { createAnimation } from '../touch/feedback';

const size = 40;
/** The pull distance at which the circle has reached its final position. */
const fullDistance = 120;

/** In browsers, shows a circle that moves down over the list. The list is passed as `children`. */
export function KitRefreshControl({
  refreshing,
  onRefresh,
  progressViewOffset = 0,
  tintColor,
  style,
  children,
}: RefreshControlProps & { children: ReactElement }) {
  const [pulled] = useState(() => new Animated.Value(0));
  const moveTo = (distance: number) => createAnimation(pulled, distance, 200).start();

  useEffect(() => {
    createAnimation(pulled, refreshing ? fullDistance : 0, 200).start();
  }, [pulled, refreshing]);

  function release(isFarEnough: boolean) {
    // The circle starts to move back on every release. If `onRefresh` makes the parent set
    // `refreshing`, the effect brings it down again.
    moveTo(0);
    if (isFarEnough) onRefresh?.();
  }

  const range = { inputRange: [0, fullDistance], extrapolate: 'clamp' as const };
  // At a distance of 0 the circle sits its own height above its place, and the frame cuts off what
  // sticks out. A pull of 60 is halfway, with opacity 0.5, and a pull of 200 looks like one of
  // 120.
  const translateY = pulled.interpolate({ ...range, outputRange: [-size, KitSpacing.l] });
  const opacity = pulled.interpolate({ ...range, outputRange: [0, 1] });
  return (
    <View style={[style, styles.frame]}>
      <SwipeDown isEnabled={!refreshing} pulled={pulled} onRelease={release}>
        {children}
      </SwipeDown>
      <Animated.View
        aria-hidden={!refreshing}
        style={[
          styles.circle,
          KitShadow.m,
          { top: progressViewOffset, opacity, transform: [{ translateY }] },
        ]}>
        {refreshing ? (
          <KitLoader size={20} color={tintColor as string} />
        ) : (
          <KitIcon name="replay" size={20} color={tintColor as string} />
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  circle: {
    position: 'absolute',
    alignSelf: 'center',
    width: size,
    height: size,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N0,
    pointerEvents: 'none',
  },
});
