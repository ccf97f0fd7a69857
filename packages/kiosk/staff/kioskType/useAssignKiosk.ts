import { UpdateKioskDevice } from '~/service/CheckInService';

import type { AssignedKiosk } from '../../device/kioskSettings';
import { useKioskContext } from '../../KioskContext';
import { useKioskWrite } from '../../useKioskWrite';

/** Returns a function that gives this tablet its kiosk, and tells the service which configuration. */
export function useAssignKiosk() {
  const { kioskDeviceId: id, deviceName: name, setSelectedKiosk } = useKioskContext();
  const { write } = useKioskWrite<'assigning'>();
  return async (kiosk: AssignedKiosk) => {
    await setSelectedKiosk(kiosk);
    const { kiosk_config: config } = kiosk;
    if (!id || !config) return;
    const data = { name, _embedded: { 'kiosk-config': { id: config.id } } };
    await write('assigning', {
      send: token => UpdateKioskDevice({ token, id, data }),
      explain: () => undefined, // the kiosk works without it
    });
  };
}
