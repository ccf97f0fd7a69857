import { NavigationContext, useIsFocused } from '@react-navigation/native';
import { use, useRef } from 'react';

import { useOnChange } from '~/kit/hooks/useOnChange';
import { useRouter } from '~/kit/navigation/useRouter';

import { useKioskContext } from '../KioskContext';
import { Routes } from '../navigation/Routes';
import { needsPin } from '../settings';

/**
 * Returns a function that asks staff for the passcode. `onVerified` is called after a right one, or if
 * the kiosk has none.
 */
export function usePasscode(onVerified: () => void) {
  const { params, push } = useRouter<{ verified: string }>();
  const isOpenToAll = !needsPin(useKioskContext());
  const navigation = use(NavigationContext);
  const isFocused = useIsFocused();
  const isAsking = useRef(false);

  useOnChange(isFocused, () => {
    if (!isFocused) return;
    // an address with this parameter proves nothing
    if (isAsking.current && (params.verified || isOpenToAll)) onVerified();
    isAsking.current = false;
  });

  return () => {
    if (isOpenToAll) return onVerified();
    isAsking.current = true;
    navigation?.setParams({ verified: undefined } as object);
    push(`${Routes.pinScreen}?returnTo=${Routes.householdCheckIn}`);
  };
}
