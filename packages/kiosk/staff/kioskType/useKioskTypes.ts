import { jsonOf } from '~/kit/loading/jsonOf';
import { useShellContext } from '~/kit/ShellContext';
import { CheckInService } from '~/service/CheckInService';
import { ZedozProxyService } from '~/service/ZedozProxyService';

import { DEFAULT_APP_KEY } from '../../device/kioskSettings';
import { useKioskLoad } from '../../useKioskLoad';
import type { KioskRead } from '../../withKioskToken';

const everyMs = 60_000;

/**
 * What staff can choose for a kiosk: the configurations of the church and its check-in stations. While
 * there are none, it looks again every minute.
 */
export function useKioskTypes() {
  const { appKey, orgKey } = useShellContext().app;
  return useKioskLoad(
    appKey !== DEFAULT_APP_KEY && ['kiosk-types', appKey, orgKey],
    async (read, appKey, orgKey) => {
      const response = await CheckInService.GetKiosks({
        ...read,
        filters: [['app_key', appKey]],
        includes: ['calendars', 'new-people-form'],
      });
      const kioskConfigs = jsonOf(response)._embedded?.['kiosk-configs'] ?? [];
      try {
        return { kioskConfigs, checkInStations: await loadStations(read, orgKey) };
      } catch (error) {
        // a church with configurations can do without its old stations
        if (kioskConfigs.length) return { kioskConfigs, checkInStations: [] };
        throw error;
      }
    },
    {
      every: data =>
        data && !data.kioskConfigs.length && !data.checkInStations.length ? everyMs : undefined,
      retries: true,
    },
  );
}

async function loadStations(read: KioskRead, orgKey: string) {
  const accounts = jsonOf(await ZedozProxyService.getAccounts({ ...read, orgKey }));
  if (!accounts._embedded?.accounts?.length) return [];
  const stations = jsonOf(await ZedozProxyService.getCheckinStations(read));
  return stations._embedded?.checkin_stations ?? [];
}
