import { type KioskContextValue, useKioskContext } from '~/checkIn/KioskContext';
import { useRouter } from '~/kit/navigation/useRouter';

import { Routes } from './navigation/Routes';

/** Whether only staff can open the settings: they know the passcode, or the PIN of the station. */
export const needsPin = ({
  selectedKiosk,
  unlockCode,
}: Pick<KioskContextValue, 'selectedKiosk' | 'unlockCode'>) =>
  selectedKiosk?.kiosk_type === 'checkin_station'
    ? Boolean(selectedKiosk.checkin_station.require_pin)
    : Boolean(unlockCode);

/** Whether staff pages ask for the passcode, because visitors use the kiosk. */
export const isLockedForVisitors = (kiosk: KioskContextValue) => kiosk.isLocked && needsPin(kiosk);

/** What each settings button of the kiosk does. */
export function useSettingsHandler() {
  const kiosk = useKioskContext();
  const { push } = useRouter();
  return () => push(needsPin(kiosk) ? Routes.pinScreen : Routes.kioskManager);
}

/** The page on which this kiosk waits for visitors. */
export const getStartPage = ({ selectedKiosk }: Pick<KioskContextValue, 'selectedKiosk'>) =>
  selectedKiosk?.kiosk_type === 'checkin_station' ? 'ZedozCheckInWebview' : 'CheckInStart';
