import { useEffect, useState } from 'react';

import { hostPlatform } from '~/kit/host';
import { isOnMainScreen } from '~/kit/NativeHelpers';

/** Whether the main screen was in front when this component appeared. After a failure, not on Android. */
export function useIsOnMainScreen() {
  const [isOnMain, setOnMain] = useState(false);
  useEffect(() => {
    void isOnMainScreen()
      .catch(() => hostPlatform !== 'android')
      .then(setOnMain);
  }, []);
  return isOnMain;
}
