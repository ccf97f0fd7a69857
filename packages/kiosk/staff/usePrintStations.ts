import { useKioskContext } from '~/checkIn/KioskContext';
import { useKioskLoad } from '~/checkIn/useKioskLoad';
import { loadAgain } from '~/kit/loading/invalidate';
import { jsonOf } from '~/kit/loading/jsonOf';
import { ZedozProxyService } from '~/service/ZedozProxyService';

/** The print stations of the church-management system. A kiosk with a configuration has none. */
export function usePrintStations() {
  const { appKey, selectedKiosk } = useKioskContext();
  const hasStations = selectedKiosk?.kiosk_type === 'checkin_station';
  const { data = [], status } = useKioskLoad(
    hasStations && ['print-stations', appKey],
    async read =>
      jsonOf(await ZedozProxyService.getZedozPrintStations(read))._embedded?.printers ?? [],
  );
  return {
    printStations: data,
    isLoadingPrintStations: hasStations && status === 'loading',
    /** Resolves when the list has loaded again. */
    refreshPrintStations: () => loadAgain('print-stations'),
  };
}
