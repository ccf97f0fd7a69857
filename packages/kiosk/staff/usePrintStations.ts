import { loadAgain } from '~/kit/loading/invalidate';
import { jsonOf } from '~/kit/loading/jsonOf';
import { ZedozProxyService } from '~/service/ZedozProxyService';

import { useKioskContext } from '../KioskContext';
import { useKioskLoad } from '../useKioskLoad';

/** The print stations of the church-management system. A kiosk with a configuration has none. */
export function usePrintStations() {
  const { appKey, selectedKiosk } = useKioskContext();
  const hasStations = selectedKiosk?.kiosk_type === 'checkin_station';
  const load = useKioskLoad(
    hasStations && ['print-stations', appKey],
    async read =>
      jsonOf(await ZedozProxyService.getZedozPrintStations(read))._embedded?.printers ?? [],
  );
  return {
    printStations: load.data ?? [],
    /** Absent for a kiosk that has none. */
    printStationsLoad: hasStations ? load : undefined,
    /** Resolves when the list has loaded again. */
    refreshPrintStations: () => loadAgain('print-stations'),
  };
}
