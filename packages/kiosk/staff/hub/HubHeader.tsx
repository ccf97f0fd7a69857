/*
 * Shows the top row of the staff hub, with the logo on one side and the button that hands the
 * tablet to visitors on the other. The button opens the start page that fits the kind of kiosk. A
 * long press on the logo shows the state of the kiosk for support, and nothing on the screen hints
 * at it.
 */
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';

import { KitBrandIcon } from '~/kit/KitComponents';
import { getNativeDebugInfo } from '~/kit/NativeHelpers';
import { useRouter } from '~/kit/navigation/useRouter';
import { kitAlert } from '~/kit/overlays/kitAlert';
import { useShellContext } from '~/kit/ShellContext';
import { GetResponsiveEdgeSpacing, useSizeClass } from '~/kit/sizes/SizeClass';

import { KioskHeaderRow } from '../../header/KioskHeaderRow';
import { KioskButton } from '../../inputs/KioskButton';
import { useKioskContext } from '../../KioskContext';
import { getStartPage } from '../../settings';

export function HubHeader() {
  const { t } = useTranslation('check-in');
  const { branding } = useShellContext().app;
  const kiosk = useKioskContext();
  const { open } = useRouter();
  const { sizeClassV2 } = useSizeClass();
  // Undefined for a kiosk without a station, which leaves the button below enabled. A station
  // without a domain disables it.
  const station = kiosk.selectedKiosk?.checkin_station;

  /** For technical support. */
  async function showDebugInfo() {
    const { selectedKiosk, printer, directPrintStationId, selectedPrintStationId } = kiosk;
    // Native details are an extra. If they can't be read, info is undefined, JSON.stringify leaves
    // it out, and the rest is still shown.
    const info = await getNativeDebugInfo().catch(() => undefined);
    const { deviceName } = kiosk;
    const ids = { directPrintStationId, selectedPrintStationId };
    kitAlert('Debug Info', JSON.stringify({ selectedKiosk, printer, ...ids, deviceName, info }));
  }

  return (
    <KioskHeaderRow
      style={[styles.row, { paddingHorizontal: GetResponsiveEdgeSpacing(sizeClassV2) }]}>
      {branding && (
        <Pressable accessible={false} tabIndex={-1} onLongPress={showDebugInfo}>
          <KitBrandIcon
            size={54}
            imageUrl={branding.brandLogo}
            backgroundColor={branding.iconBackgroundColor}
          />
        </Pressable>
      )}
      <KioskButton
        small
        title={t('buttonTitleStartCheckInMode')}
        disabled={station && !station.domain}
        onPress={() => open(getStartPage(kiosk))}
        style={styles.button}
      />
    </KioskHeaderRow>
  );
}

/**
 * Without branding the button is the only child, and space-between would put it at the start of
 * the row. The automatic margin keeps it at the end.
 */
const styles = StyleSheet.create({
  row: { justifyContent: 'space-between' },
  button: { alignSelf: 'center', marginLeft: 'auto' },
});
