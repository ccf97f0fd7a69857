import { useKioskContext } from '~/checkIn/KioskContext';
import type { AssignedKiosk } from '~/checkIn/kioskSettings';
import { UpdateKioskDevice } from '~/service/CheckInService';

/** Returns a function that gives this tablet its kiosk, and tells the service which configuration. */
export function useAssignKiosk() {
  const { token, kioskDeviceId: id, deviceName: name, setSelectedKiosk } = useKioskContext();
  return async (kiosk: AssignedKiosk) => {
    await setSelectedKiosk(kiosk);
    if (!id || !kiosk.kiosk_config) return;
    const _embedded = { 'kiosk-config': { id: kiosk.kiosk_config.id } };
    await UpdateKioskDevice({ token, id, data: { name, _embedded } });
  };
}
