import { useKioskContext } from '../../KioskContext';
import { usePrintStations } from '../usePrintStations';

/** Where the labels of this kiosk come out. Only a station can use the printer of another computer. */
export function useLabelPrinter() {
  const { selectedKiosk, printer, selectedPrintStationId, directPrintStationId } =
    useKioskContext();
  const { printStations, printStationsLoad } = usePrintStations();
  const isOwn =
    selectedKiosk?.kiosk_type !== 'checkin_station' ||
    !selectedPrintStationId ||
    selectedPrintStationId === directPrintStationId;
  const station = isOwn ? undefined : printStations.find(({ id }) => id === selectedPrintStationId);
  return {
    isOwn,
    /** Absent while the list of print stations isn't there. */
    station,
    title: isOwn ? printer?.name : station?.title,
    printStationsLoad,
  };
}
