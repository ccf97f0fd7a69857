import { useEffect, useEffectEvent } from 'react';
import { BackHandler, Platform } from 'react-native';

/**
 * Calls `onBack` for Android's back button while `isEnabled`. Of several components, the one that was
 * enabled last gets the press. If `onBack` returns false, the next one does.
 */
export function useBackButton(isEnabled: boolean, onBack: () => boolean | void) {
  const handle = useEffectEvent(onBack);
  useEffect(() => {
    if (!isEnabled || Platform.OS !== 'android') return;
    const subscription = BackHandler.addEventListener(
      'hardwareBackPress',
      () => handle() !== false,
    );
    return () => subscription.remove();
  }, [isEnabled]);
}
