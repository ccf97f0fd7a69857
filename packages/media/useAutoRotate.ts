/*
 * Ties the orientation lock to the focus of the navigation screen, through a check on mount and
 * the focus and blur listeners.
 */
import { NavigationContext } from '@react-navigation/native';
import debug from 'debug';
import { useContext, useEffect } from 'react';

import { hostPlatform } from '~/kit/host';
import { getDeviceType } from '~/kit/NativeHelpers';
import { lockPortrait, unlockOrientation } from '~/kit/orientation';

const log = debug('keld:media:hooks:useAutoRotate');

/** Keeps phones upright while the screen is in front. Afterwards they can turn again. */
export function useAutoRotate() {
  const navigation = useContext(NavigationContext);

  useEffect(() => {
    if (hostPlatform === 'web' || !navigation) return;
    let isFocused = false;

    async function lock() {
      isFocused = true;
      const type = await getDeviceType().catch(() => undefined);
      // The device type arrives later. If the screen has lost focus meanwhile, `unlock` has
      // already run and nothing would undo a lock set now. A failed lookup counts as no handset.
      if (type !== 'handset' || !isFocused) return;
      log('Locking orientation to portrait for small screens');
      lockPortrait();
    }
    function unlock() {
      // Blur and unmount can both call this: the second call must not undo a lock that another
      // screen has set since.
      if (!isFocused) return;
      isFocused = false;
      log('Unlocking orientation');
      unlockOrientation();
    }

    if (navigation.isFocused()) void lock();
    const stopFocus = navigation.addListener('focus', () => void lock());
    const stopBlur = navigation.addListener('blur', unlock);
    return () => {
      stopFocus();
      stopBlur();
      unlock();
    };
  }, [navigation]);
}
