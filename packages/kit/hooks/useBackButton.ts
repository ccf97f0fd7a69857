import { useContext, useEffect, useEffectEvent } from 'react';
import { Platform } from 'react-native';

import { BackHandlers } from '../navigation/BackHandlers';

/**
 * Calls `onBack` for Android's back button while `isEnabled`. Of several components, the one that was
 * enabled last gets the press. If `onBack` returns false, the next one does.
 */
export function useBackButton(isEnabled: boolean, onBack: () => boolean | void) {
  const handlers = useContext(BackHandlers);
  const handle = useEffectEvent(onBack);
  useEffect(() => {
    if (!isEnabled || Platform.OS !== 'android') return;
    return handlers.add(() => handle() !== false);
  }, [isEnabled, handlers]);
}
