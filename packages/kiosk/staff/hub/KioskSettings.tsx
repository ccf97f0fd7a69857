/*
 * Lists what this tablet is set to and opens the dialogs that change it. The rows read the kiosk
 * from the context, so they show a new type or name once a dialog has saved it there. The printer
 * row appears only if the kiosk allows printing, and otherwise a notice says why it is absent.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { AssignedKiosk } from '../../device/kioskSettings';
import { useKioskContext } from '../../KioskContext';
import { ConfigDetails, describeStation } from '../kioskType/CheckInStationsList';
import { isPrintOptionEnabled } from '../kioskType/isPrintOptionEnabled';
import { KioskTypeDialog } from '../kioskType/KioskTypeDialog';
import type { useKioskTypes } from '../kioskType/useKioskTypes';
import { DeviceNameDialog } from './DeviceNameDialog';
import { HubHeading, HubNotice, HubRow } from './HubRow';
import { PrinterRow } from './PrinterRow';

/** What staff can change about this tablet. */
export function KioskSettings({ types }: { types: ReturnType<typeof useKioskTypes> }) {
  const { t } = useTranslation('check-in');
  const { selectedKiosk, deviceName } = useKioskContext();
  // One state for both dialogs, so they can't be open together. Both stay mounted and only their
  // visibility changes.
  const [dialog, setDialog] = useState<'type' | 'name'>();
  const close = () => setDialog(undefined);
  return (
    <>
      <HubHeading>{t('titleSettings')}</HubHeading>
      <HubRow
        icon="settings-filter"
        action="edit"
        title={t('titleKioskTypeCapital')}
        details={selectedKiosk && <KioskSummary kiosk={selectedKiosk} />}
        onPress={() => setDialog('type')}
      />
      <HubRow
        icon="mobile-app"
        action="edit"
        title={t('titleKioskDeviceName')}
        subtitle={deviceName}
        onPress={() => setDialog('name')}
      />
      {isPrintOptionEnabled(selectedKiosk) ? (
        <PrinterRow />
      ) : (
        <HubNotice icon="printer">{t('textPrintingDisabled')}</HubNotice>
      )}
      <KioskTypeDialog types={types} isVisible={dialog === 'type'} onClose={close} />
      <DeviceNameDialog isVisible={dialog === 'name'} onClose={close} />
    </>
  );
}

/**
 * Fits the kiosk type on one line: the title, then details of the configuration or the station.
 */
function KioskSummary({ kiosk }: { kiosk: AssignedKiosk }) {
  const { t } = useTranslation('check-in');
  const { kiosk_config: config, checkin_station: station } = kiosk;
  // Decides whether a dot follows the title. A station called Lobby has no calendars, so its line
  // reads "Lobby •", a space and the description. A configuration with at least one calendar gets
  // no dot here.
  const hasDots = Boolean(config?._embedded?.calendars?.length);
  return (
    <View style={styles.summary}>
      <KitText fontSize={18} numberOfLines={1} color={KitColors.N500} style={styles.title}>
        {(config ?? station).title}
        {hasDots ? '' : ' •'}
        {station && ' '}
        {station && describeStation(t('textCreated'), station)}
      </KitText>
      {config && <ConfigDetails config={config} />}
    </View>
  );
}

/**
 * The title may shrink, so a long one is cut to leave room for the details beside it. What still
 * doesn't fit is clipped at the edge of the row.
 */
const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s, overflow: 'hidden' },
  title: { flexShrink: 1 },
});
