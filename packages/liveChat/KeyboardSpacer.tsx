/*
 * Renders an empty view whose height follows the keyboard and so pushes up what is above it; on
 * the web it renders nothing.
 */
import { useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useKeyboardContext } from '~/kit/navigation/KeyboardContext';

/** Keeps the field above the keyboard of a phone. */
export function KeyboardSpacer() {
  const { show, endCoordinates } = useKeyboardContext().keyboardEvent;
  const { bottom } = useSafeAreaInsets();
  // On iOS the bottom inset is subtracted, as the screen is already padded by it: a keyboard of
  // 336 with an inset of 34 needs 302.
  const covered = endCoordinates.height - (Platform.OS === 'ios' ? bottom : 0);
  const target = show ? Math.max(0, covered) : 0;
  // Created once and kept across renders, as a new value would cut off a running animation.
  const [height] = useState(() => new Animated.Value(target));

  useEffect(() => {
    const duration = Platform.OS === 'ios' ? 250 : 150;
    // The native driver can't animate a layout property such as the height.
    Animated.timing(height, { toValue: target, duration, useNativeDriver: false }).start();
  }, [height, target]);

  return Platform.OS === 'web' ? null : <Animated.View style={{ height }} />;
}
