import { getEnvironment } from '~/kit/environment';

import type { KioskContextValue } from '../KioskContext';
import { getStationAddress } from './getStationAddress';

/** The id that a station's page uses for a print station, whose own id is a UUID. */
export function convertUUIDToObjectID(id = '') {
  const digits = id.replaceAll('-', '');
  return id.length < 36 ? undefined : digits.slice(0, 12) + digits.slice(13, 25);
}

type Kiosk = Pick<
  KioskContextValue,
  'selectedKiosk' | 'selectedPrintStationId' | 'directPrintStationId'
>;

/** Whether this tablet prints the labels of the station's page. */
export const isDirectMode = ({ selectedPrintStationId, directPrintStationId }: Kiosk) =>
  Boolean(directPrintStationId) && selectedPrintStationId === directPrintStationId;

export function getStationPage(kiosk: Kiosk) {
  const address = getStationAddress(kiosk.selectedKiosk?.checkin_station?.domain);
  const printer = convertUUIDToObjectID(kiosk.selectedPrintStationId);
  if (!printer) return address;
  return `${address}?printer_id=${printer}${isDirectMode(kiosk) ? '&print_mode=direct' : ''}`;
}

const labelMessage = 'labels:';

/** The addresses of the labels for which a page asks, as in `labels:{"ids":["…"]}`. */
export function readLabelMessage(message: unknown): string[] {
  if (typeof message !== 'string' || !message.startsWith(labelMessage)) return [];
  try {
    const { ids } = JSON.parse(message.slice(labelMessage.length)) as { ids?: unknown };
    const texts = Array.isArray(ids) ? ids.filter(id => typeof id === 'string') : [];
    const { checkInService } = getEnvironment();
    return texts.map(id => `${checkInService}/label-contents/${encodeURIComponent(id)}`);
  } catch {
    return [];
  }
}
