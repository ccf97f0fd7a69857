import { useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { registerKeyboardListeners } from '../navigation/KeyboardContext';

/**
 * Keeps the content above it clear of a phone's keyboard. Belongs at the end of a screen that already
 * stays clear of the system's bars.
 */
export function PlatformKeyboardSpacer() {
  const { bottom } = useSafeAreaInsets();
  const inset = Platform.OS === 'ios' ? bottom : 0;
  const [height] = useState(() => new Animated.Value(0));

  useEffect(
    () =>
      registerKeyboardListeners(({ show, endCoordinates }) => {
        const toValue = show ? Math.max(0, endCoordinates.height - inset) : 0;
        const duration = Platform.OS === 'ios' ? 250 : 150;
        Animated.timing(height, { toValue, duration, useNativeDriver: false }).start();
      }),
    [height, inset],
  );

  return Platform.OS === 'web' ? null : <Animated.View style={{ height }} />;
}
