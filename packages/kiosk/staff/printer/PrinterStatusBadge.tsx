/*
 * Turns the printer status in the kiosk context into a badge: none without a status, green for
 * 'connected' and red for each other value.
 */
import { useTranslation } from 'react-i18next';

import { KitBadge } from '~/kit/KitComponents';

import { useKioskContext } from '../../KioskContext';

/** Whether the kiosk's printer answers. */
export function PrinterStatusBadge() {
  const { t } = useTranslation('check-in');
  const { printerStatus } = useKioskContext();
  if (!printerStatus) return null;
  return printerStatus === 'connected' ? (
    <KitBadge size="l" color="green" text={t('textPrinterStatusOnline')} />
  ) : (
    <KitBadge size="l" color="red" text={t('textPrinterStatusOffline')} />
  );
}
