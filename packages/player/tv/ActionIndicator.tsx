/*
 * Shows a round sign in two cases: while the video loads, and for a moment after an action of the
 * remote. A parent calls `showAction` through the ref, which puts the action in state; that starts
 * a timeout which clears it again. If both cases hold, the icon of the action takes the place of
 * the loader. Scale and opacity follow one visibility flag, so the sign doesn't animate again when
 * one case takes over from the other.
 */
import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';

import { DURATION } from '~/kit/animation/durations';
import { isTelevision } from '~/kit/host';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitLoader } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';
import { createAnimation } from '~/kit/touch/feedback';

import type { ActionIndicatorHandle, PlayerAction } from '../controls/PlayerControlsProps';

const icons: Record<PlayerAction, IconName> = {
  play: 'play',
  pause: 'pause',
  'skip-forward': 'skip-forward-10',
  'skip-backward': 'skip-backward-10',
};

const shownMs = 400;

interface ActionIndicatorProps {
  ref: Ref<ActionIndicatorHandle>;
  isLoading: boolean;
  onlyShowLoading: boolean;
}

/** An icon in the middle for the last action of the remote, and a loader while the video loads. */
export function ActionIndicator({ ref, isLoading, onlyShowLoading }: ActionIndicatorProps) {
  const [action, setAction] = useState<{ name: PlayerAction }>();
  // The initializer runs once, so one animated value lives through all renders and an animation
  // isn't lost when the state changes.
  const [scale] = useState(() => new Animated.Value(0.95));
  const [opacity] = useState(() => new Animated.Value(0));
  const isVisible = isLoading || action !== undefined;

  // There is no dependency list, so each render renews the handle and `showAction` sees the
  // current `onlyShowLoading`.
  useImperativeHandle(ref, () => ({
    // a new object restarts the timeout, even if the action is the same
    showAction: name => !onlyShowLoading && setAction({ name }),
  }));

  // The cleanup stops the previous timer first: with actions at 0 and 300 ms, the sign clears at
  // 700 ms, not at 400.
  useEffect(() => {
    if (!action) return;
    const timer = setTimeout(() => setAction(undefined), shownMs);
    return () => clearTimeout(timer);
  }, [action]);

  useEffect(() => {
    createAnimation(scale, isVisible ? 1 : 0.95, DURATION.l, Easing.elastic(1)).start();
    createAnimation(opacity, isVisible ? 1 : 0, DURATION.s, Easing.ease).start();
  }, [isVisible, opacity, scale]);

  return (
    <Animated.View style={[styles.sign, { opacity, transform: [{ scale }] }]}>
      {action ? (
        <KitIcon name={icons[action.name]} size={44} color={KitColors.N0} />
      ) : (
        isLoading && <KitLoader white size={isTelevision ? 56 : 36} />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  sign: {
    width: 84,
    height: 84,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 42,
    backgroundColor: '#00000080',
  },
});
