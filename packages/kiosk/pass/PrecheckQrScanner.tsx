/*
 * Shows the camera until it reads a text that is a pass, then looks up the event and the household
 * of that pass. If both are found and the event is available, they go into the check-in context
 * and the page of the household opens. Otherwise the page for errors opens, or, after a failed
 * request, a message appears and the scanner starts again. The chosen camera is kept in the
 * storage of the device.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { PreCheckPass } from '~/checkIn/preCheckPass';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitLoader, KitTouchableIcon } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { KitQrScanner } from '~/kit/scanner/KitQrScanner';
import { useShellContext } from '~/kit/ShellContext';
import { getStoredItem, setStoredItem } from '~/kit/storage';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { useCheckInContext } from '../CheckInContext';
import { useKioskContext } from '../KioskContext';
import { useVisit } from '../useVisit';
import { withKioskToken } from '../withKioskToken';
import { findPassData, isAvailable } from './findPassData';
import { PrecheckQRMarker } from './PrecheckQRMarker';
import { readPass } from './readPass';
import { useConfirmationSound } from './useConfirmationSound';

/** Reads the pass that families have prepared in the app, and checks them in. */
export function PrecheckQrScanner() {
  const { t } = useTranslation(['check-in', 'common']);
  const { orgKey } = useShellContext().app;
  const kiosk = useKioskContext();
  const { setEvent, setSelectedHousehold } = useCheckInContext();
  const { open, back } = useRouter();
  const { showSnackbar } = useSnackbarContext();
  const { getSignal } = useVisit();
  const isFocused = useIsFocused();
  const [facing, setFacing] = useCamera();
  const play = useConfirmationSound();
  const [isSearching, setSearching] = useState(false);
  /** With a new key, the scanner reads again. */
  const [attempt, setAttempt] = useState(0);

  async function check(pass: PreCheckPass) {
    // Taken before the search, so that the test after it concerns the visit in which the pass was
    // read.
    const signal = getSignal();
    setSearching(true);
    // A rejection becomes undefined, which differs from a result whose event or household is
    // missing: the first allows another attempt, the second leads to the page for errors.
    const found = await withKioskToken(kiosk, signal, read =>
      findPassData(read, pass, orgKey),
    ).catch(() => undefined);
    setSearching(false);
    // The visit is over, so a late answer must neither open a page nor fill the context.
    if (signal.aborted) return;
    if (!found) {
      showSnackbar(t('textErrorOccurred'));
      // The new key mounts a fresh scanner, so the same pass can be read once more.
      return setAttempt(attempt + 1);
    }
    // The event is judged before the household, so that a pass for another event is explained with
    // its title even if the household is unknown. Without an event there is no title to show.
    const { event, household } = found;
    if (event && !isAvailable(event, kiosk.selectedKiosk?.kiosk_config))
      return open('PrecheckQrScannerError', { eventTitle: event.title });
    if (!event || !household) return open('PrecheckQrScannerError', { eventTitle: undefined });
    // Both are set before the page opens, because that page gives way to the start when it finds
    // no selected household.
    setEvent(event);
    setSelectedHousehold(household);
    open('HouseholdCheckIn', { qrCode: JSON.stringify(pass) });
  }

  // Tells the scanner whether the text was a pass. It returns before the search has ended, so the
  // result says nothing about the event or the household.
  function read(text: string) {
    const pass = readPass(text);
    if (!pass) return false;
    play();
    void check(pass);
    return true;
  }

  // Without the focus the scanner isn't mounted, so it doesn't read passes below another page. It
  // starts anew when people return.
  if (!isFocused) return <View style={styles.page} />;
  return (
    <KitQrScanner key={attempt} facing={facing} onRead={read}>
      <PrecheckQRMarker />
      {isSearching && <KitLoader color={KitColors.N0} style={styles.loader} />}
      <Control
        icon="remove"
        label={t('common:buttonTitleClose')}
        onPress={back}
        style={styles.close}
      />
      <Control
        icon="repeat"
        label={t('buttonTitleSwitchCamera')}
        onPress={() => setFacing(facing === 'back' ? 'front' : 'back')}
        style={styles.switch}
      />
    </KitQrScanner>
  );
}

interface ControlProps {
  icon: IconName;
  label: string;
  onPress(): void;
  style: { position: 'absolute' };
}

const Control = ({ icon, label, onPress, style }: ControlProps) => (
  <View style={style}>
    <KitTouchableIcon
      name={icon}
      size={20}
      buttonSize={54}
      color={KitColors.N0}
      aria-label={label}
      onPress={onPress}
    />
  </View>
);

type Facing = 'front' | 'back';

/** The camera that staff have chosen for this tablet. The one at the front faces the visitor. */
function useCamera() {
  const [facing, setFacing] = useState<Facing>('front');
  useEffect(() => {
    // Only 'back' changes anything: a missing or unknown value leaves the camera at the front.
    void getStoredItem('qr-camera-setting').then(stored => stored === 'back' && setFacing(stored));
  }, []);
  // Switches at once and doesn't wait for the storage.
  function change(facing: Facing) {
    setFacing(facing);
    void setStoredItem('qr-camera-setting', facing);
  }
  return [facing, change] as const;
}

/**
 * The loader lies over the whole scanner but lets touches through, so closing stays possible
 * during a search.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N1000 },
  loader: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
  close: { position: 'absolute', top: KitSpacing.xl, right: KitSpacing.xl },
  switch: { position: 'absolute', right: KitSpacing.xl, bottom: KitSpacing.xl },
});
