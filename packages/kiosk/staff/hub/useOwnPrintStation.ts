/*
 * Registers the tablet with the service as a print station and then selects that station for its
 * labels. An effect starts this once the check-in station prints labels, no own print station is
 * stored, and the printer, token, name and label size are known. The write yields the new id, the
 * list of stations is refreshed, and only then are the ids stored in the kiosk context.
 */
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';

import { bodyOf } from '~/kit/loading/bodyOf';
import { getUserInstallId } from '~/kit/NativeHelpers';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { getPrintStationTemplates, ZedozProxyService } from '~/service/ZedozProxyService';

import { useKioskContext } from '../../KioskContext';
import { useKioskWrite } from '../../useKioskWrite';
import { usePrintStations } from '../usePrintStations';

/** Makes a station kiosk a print station of its church when it gets its first printer. */
export function useOwnPrintStation() {
  const { t } = useTranslation('check-in');
  const kiosk = useKioskContext();
  const { token, printer, deviceName, labelSizeId } = kiosk;
  const { refreshPrintStations } = usePrintStations();
  const { showSnackbar } = useSnackbarContext();
  const { write } = useKioskWrite<'registering'>();

  const register = useEffectEvent(async () => {
    // A failed lookup and an empty id take the same path: a message, and no request. The station
    // could not be recognised later without this id.
    const device_id = await getUserInstallId().catch(() => '');
    if (!device_id) return showSnackbar(t('textErrorRegisteringPrinterNoDeviceId'));
    // The result of write is used only as a yes or no, so onDone carries the station's id out to
    // this variable.
    let id = '';
    const isRegistered = await write('registering', {
      send: token =>
        ZedozProxyService.createZedozPrintStation({
          token,
          data: {
            title: deviceName,
            device_id,
            platform: 'iPadOS', // the system knows no other platform
            data: getPrintStationTemplates(labelSizeId!),
          },
        }),
      isDone: ({ body }) => Boolean(body?.id),
      // Looks for a station that already has this device id. The cache is skipped because an older
      // list could lack a station created a moment ago.
      find: async token => {
        const response = await ZedozProxyService.getZedozPrintStations({
          token,
          skipCaching: true,
        });
        return bodyOf(response)?._embedded?.printers?.find(
          station => station.device_id === device_id,
        );
      },
      explain: () => t('textErrorRegisteringPrinterRequestFailed'),
      onDone: station => void (id = station.id),
    });
    if (!isRegistered || !id) return;
    // the list comes first: a kiosk whose own station isn't in it is reset
    await refreshPrintStations();
    // Once the own id is stored, isDue turns false and the effect doesn't register the tablet
    // again.
    await kiosk.setDirectPrintStationId(id);
    await kiosk.setSelectedPrintStationId(id);
  });

  // This check also guarantees the label size that register reads with a non-null assertion.
  const isDue =
    Boolean(kiosk.selectedKiosk?.checkin_station?.print_enabled) &&
    !kiosk.directPrintStationId &&
    Boolean(printer && token && deviceName && labelSizeId);
  // The values are dependencies beside isDue, so after a failed attempt a new printer, token, name
  // or label size starts another.
  useEffect(() => {
    if (isDue) void register();
  }, [isDue, printer, token, deviceName, labelSizeId]);
}
