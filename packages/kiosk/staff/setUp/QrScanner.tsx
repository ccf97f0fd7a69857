/*
 * Shows the camera with a square marker and turns a scanned set-up link into a checked code.
 * `read` decides at once whether a text is such a link, and `check` then asks the kiosk context in
 * the background. The outcome picks the next page: the kiosk manager for a token, or the
 * find-and-scan page with an error flag.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { KitLoader, KitTouchableIcon } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitQrScanner } from '~/kit/scanner/KitQrScanner';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';
import type { KioskSetupCode } from '~/service/CheckInService';

import { useKioskContext } from '../../KioskContext';
import { Routes } from '../../navigation/Routes';
import { readSetupLink } from './setupLink';

/** Reads the QR code that sets up the kiosk. Nothing opens until the service has accepted it. */
export function QrScanner() {
  const { t } = useTranslation('common');
  const { handleSetupCode } = useKioskContext();
  const { push } = useRouter();
  const isOpen = useIsOpen();
  const { windowWidth, windowHeight } = useSizeClass();
  const [isChecking, setChecking] = useState(false);

  async function check(code: KioskSetupCode) {
    setChecking(true);
    // A rejected request becomes undefined, so a failed connection and a refused code both end at
    // `?error=true`.
    const token = await handleSetupCode(code).catch(() => undefined);
    // The page may have been closed during the request, and a late answer must not navigate away
    // from wherever the user is by then.
    if (!isOpen()) return;
    push(token ? Routes.kioskManager : `${Routes.findAndScan}?error=true`);
  }

  // The result tells the scanner whether the text was a set-up link, not whether the code was
  // accepted, because the check is still running when this returns.
  function read(text: string) {
    const code = readSetupLink(text);
    if (code) void check(code);
    return Boolean(code);
  }

  // Half of the shorter side, so the square fits in both orientations: 384 on a window of 1024 by
  // 768.
  const side = Math.min(windowWidth, windowHeight) / 2;
  return (
    <KitQrScanner onRead={read}>
      <View style={styles.layer}>
        <View style={[styles.marker, { width: side, height: side }, isChecking && styles.checking]}>
          {isChecking && <KitLoader color={KitColors.N0} />}
        </View>
      </View>
      <KitTouchableIcon
        name="remove"
        size={20}
        buttonSize={54}
        color={KitColors.N0}
        aria-label={t('buttonTitleClose')}
        onPress={() => push(Routes.findAndScan)}
        style={styles.close}
      />
    </KitQrScanner>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  marker: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderColor: KitColors.N0,
    borderRadius: 36,
    // darkens everything around the code
    boxShadow: '0px 0px 0px 2000px rgba(0, 0, 0, 0.5)',
  },
  checking: { backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  close: { position: 'absolute', top: KitSpacing.xl, right: KitSpacing.xl },
});
