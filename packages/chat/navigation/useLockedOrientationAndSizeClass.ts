import { useEffect, useEffectEvent } from 'react';

import { hostPlatform } from '~/kit/host';
import { getDeviceType } from '~/kit/NativeHelpers';
import { lockLandscape, lockPortrait, unlockOrientation } from '~/kit/orientation';
import { useSizeClass } from '~/kit/sizes/SizeClass';

/** While the chat is open, phones stay upright and tablets keep the layout with which it opened. */
export function useLockedOrientationAndSizeClass() {
  const { sizeClass, windowWidth, windowHeight, setLockedSizeClass } = useSizeClass();

  const lock = useEffectEvent((isHandset: boolean) => {
    setLockedSizeClass(sizeClass);
    void (isHandset || windowHeight >= windowWidth ? lockPortrait() : lockLandscape());
  });
  const unlockSizeClass = useEffectEvent(() => setLockedSizeClass(null));

  useEffect(() => {
    if (hostPlatform === 'web') return;
    let isOpen = true;
    let deviceType: string | undefined;
    getDeviceType().then(
      type => {
        if (!isOpen) return;
        deviceType = type;
        lock(type === 'handset');
      },
      () => {}, // without an answer the layout follows the window
    );
    return () => {
      isOpen = false;
      unlockSizeClass();
      if (deviceType !== 'handset') void unlockOrientation();
    };
  }, []);
}
