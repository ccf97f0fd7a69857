/*
 * Shows a dialog about the passcode with a single button. The parent decides whether it is open:
 * isVisible and onClose go on to KioskModal as they are, and the button calls the same onClose.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { WindowSizeMin } from '~/kit/sizes/SizeClass';

import { KioskModal } from '../dialogs/KioskModal';
import { KioskModalButton } from '../dialogs/KioskModalButton';

export function PasscodeHelp(props: { isVisible: boolean; onClose(): void }) {
  // Keys without a prefix are looked up in the first namespace, so the button's text has to name
  // messaging.
  const { t } = useTranslation(['check-in', 'messaging']);
  return (
    <KioskModal
      {...props}
      smallContent
      enableScroll
      centerTitle
      graySubtitle
      width={WindowSizeMin.XS}
      title={t('titlePassCodeHelpModal')}
      subtitle={t('textPassCodeHelpModalDescription')}
      footer={
        <KioskModalButton
          small
          title={t('messaging:buttonOkayGotIt')}
          onPress={props.onClose}
          style={styles.button}
        />
      }
    />
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'center' } });
