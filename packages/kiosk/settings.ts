import { useRouter } from '~/kit/navigation/useRouter';

import { type KioskContextValue, useKioskContext } from './KioskContext';
import { Routes } from './navigation/Routes';

type Kiosk = Pick<KioskContextValue, 'selectedKiosk' | 'unlockCode' | 'unlockCodeStatus'>;

/** Whether the service has not said yet if there is a passcode, and which one. */
export const isPasscodeUnknown = ({ selectedKiosk, unlockCodeStatus }: Kiosk) =>
  selectedKiosk?.kiosk_type === 'kiosk-config' && unlockCodeStatus !== 200;

/** Whether a kiosk with a configuration has a passcode. True also while it is unknown. */
export const hasPasscode = (kiosk: Kiosk) => Boolean(kiosk.unlockCode) || isPasscodeUnknown(kiosk);

/** Whether only staff can open the settings: they know the passcode, or the PIN of the station. */
export const needsPin = (kiosk: Kiosk) =>
  hasPasscode(kiosk) || Boolean(kiosk.selectedKiosk?.checkin_station?.require_pin);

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
