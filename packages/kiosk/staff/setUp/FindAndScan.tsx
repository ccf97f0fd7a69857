/*
 * Offers two ways to enter a set-up code: a push to the scanner's route, or a dialog for typing
 * it. A scan that fails comes back as the `error` parameter of the route, which is shown once and
 * then removed. The help text and the code dialog share one piece of state, and both close through
 * the same function.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

import { KioskModal } from '../../dialogs/KioskModal';
import { KioskModalButton } from '../../dialogs/KioskModalButton';
import { KioskButton } from '../../inputs/KioskButton';
import { KioskTouchable } from '../../inputs/KioskTouchable';
import { Routes } from '../../navigation/Routes';
import { useOnFocus } from '../../useOnFocus';
import { StaffPage } from '../StaffPage';
import { QRAnimation } from './QRAnimation';
import { SetupCodeDialog } from './SetupCodeDialog';

/** Says where the set-up code is, and takes it by camera or by hand. The camera leads back here. */
export function FindAndScan() {
  const { t } = useTranslation(['check-in', 'messaging']);
  const { push, params, removeParams } = useRouter<{ error: string }>();
  const { showSnackbar } = useSnackbarContext();
  // A single value instead of two flags, so the two dialogs can't be open together; undefined
  // means that neither is.
  const [dialog, setDialog] = useState<'code' | 'help'>();
  const close = () => setDialog(undefined);

  // Tied to focus rather than to mounting, because this page can stay mounted beneath the camera
  // and a mount effect wouldn't run again on the way back.
  useOnFocus(() => {
    // Only the presence of the parameter counts: its text isn't shown, staff read a translated
    // message instead.
    if (!params.error) return;
    showSnackbar(t('textQRCodeError'));
    // Without this, the parameter would stay in the route and the same message would appear at the
    // next focus.
    removeParams('error');
  });

  // Both dialogs are rendered all the time and shown through `isVisible`, so opening one is just a
  // change of `dialog`.
  return (
    <StaffPage centered>
      <QRAnimation />
      <View style={styles.texts}>
        <KitText role="heading" extraBold black center fontSize={36} lineHeight={44}>
          {t('titleFindAndScan')}
        </KitText>
        <KitText black center fontSize={18} lineHeight={26}>
          {t('textFindAndScan')}
        </KitText>
      </View>
      <View style={styles.buttons}>
        <KioskButton
          icon="qr-code"
          title={t('buttonTitleScanCode')}
          onPress={() => push(Routes.qrScanner)}
        />
        <KioskButton
          secondary
          title={t('buttonTitleEnterCode')}
          onPress={() => setDialog('code')}
        />
      </View>
      <KioskTouchable onPress={() => setDialog('help')}>
        <KitText bold black fontSize={18} style={styles.link}>
          {t('titleSetupWithChurchManagement')}
        </KitText>
      </KioskTouchable>

      <SetupCodeDialog isVisible={dialog === 'code'} onClose={close} />
      <KioskModal
        smallContent
        enableScroll
        centerTitle
        graySubtitle
        width={WindowSizeMin.XS}
        isVisible={dialog === 'help'}
        onClose={close}
        title={t('titleSetupWithChurchManagement')}
        subtitle={t('textSetupWithChurchManagementDescription')}
        footer={
          <KioskModalButton
            small
            title={t('messaging:buttonOkayGotIt')}
            onPress={close}
            style={styles.centered}
          />
        }
      />
    </StaffPage>
  );
}

/**
 * The buttons form a column of 420 that shrinks with a narrower page, through `maxWidth`.
 */
const styles = StyleSheet.create({
  texts: { maxWidth: 760, gap: KitSpacing.m, marginVertical: KitSpacing.xl },
  buttons: { width: 420, maxWidth: '100%', gap: KitSpacing.l, marginBottom: KitSpacing.m },
  link: { textDecorationLine: 'underline' },
  centered: { alignSelf: 'center' },
});
