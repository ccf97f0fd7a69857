/*
 * Builds the staff hub and keeps its data fresh while it is open. The care hooks run on each
 * render, with or without a selected kiosk, and the page switches from WithoutKiosk to the hub
 * once there is one. Pulling down, coming back to the app and coming back to this page lead to the
 * same refresh.
 */
import { useIsFocused } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useOnChange } from '~/kit/hooks/useOnChange';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { KitContainer, KitLoader, KitText, LoadStatus } from '~/kit/KitComponents';
import { usePull } from '~/kit/lists/usePull';
import { loadAgain } from '~/kit/loading/invalidate';

import { useKioskContext } from '../../KioskContext';
import { EventsSection } from '../../roll/EventsSection';
import { useKioskTypes } from '../kioskType/useKioskTypes';
import { StaffPage } from '../StaffPage';
import { HubHeader } from './HubHeader';
import { KioskSettings } from './KioskSettings';
import { MoreRows } from './MoreRows';
import {
  useCurrentRecord,
  useDeletion,
  useFirstKiosk,
  useRemovedPrintStation,
} from './useKioskCare';
import { useOwnPrintStation } from './useOwnPrintStation';

/**
 * The names of the loads that refresh asks for again. Data under a name that isn't listed here
 * stays as it is after a pull.
 */
const loads = [
  ...['kiosk-types', 'assigned-kiosk', 'kiosk-device', 'print-stations', 'calendars'],
  ...['open-sessions', 'nearby-events'],
];

/**
 * One promise for the whole list, so the pull isn't done before the slowest load is.
 */
const refresh = () => Promise.all(loads.map(name => loadAgain(name)));

/** The hub of the staff. While it is open, it also keeps the kiosk in order. */
export function KioskManager() {
  const { selectedKiosk } = useKioskContext();
  const isFocused = useIsFocused();
  const types = useKioskTypes();
  const refreshControl = usePull(refresh);
  // The hooks stand above the early return because React needs the same hooks in each render. This
  // one also matters most when no kiosk is selected yet.
  useFirstKiosk(types);
  useCurrentRecord();
  useDeletion(isFocused);
  useOwnPrintStation();
  useRemovedPrintStation();
  useOnReturn(refresh);
  // The focus changes both on arriving and on leaving, and only arriving loads again.
  useOnChange(isFocused, () => isFocused && refresh());

  if (!selectedKiosk) return <WithoutKiosk types={types} />;
  return (
    <View style={styles.page}>
      <HubHeader />
      <StaffPage refreshControl={refreshControl}>
        <KitContainer size="m" noFlex>
          {selectedKiosk.kiosk_config && <EventsSection />}
          <KioskSettings types={types} />
          <MoreRows />
        </KitContainer>
      </StaffPage>
    </View>
  );
}

/** A new kiosk gets its first configuration by itself, if the church has one. */
function WithoutKiosk({ types }: { types: ReturnType<typeof useKioskTypes> }) {
  const { t } = useTranslation('check-in');
  const { kioskConfigs = [], checkInStations = [] } = types.data ?? {};
  // Stays undefined until the data has arrived, so a church isn't told that check-in is
  // unavailable while its types still load. A missing list counts as an empty one.
  const isEmpty = types.data && !kioskConfigs.length && !checkInStations.length;
  return (
    <StaffPage centered>
      <LoadStatus load={types} />
      {isEmpty && (
        <KitText role="heading" extraBold black center fontSize={36} lineHeight={44}>
          {t('titleCheckInUnavailable')}
        </KitText>
      )}
      {types.data && !isEmpty && <KitLoader />}
    </StaffPage>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
