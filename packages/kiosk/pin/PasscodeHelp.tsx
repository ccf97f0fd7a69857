import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { KioskModal } from '~/checkIn/dialogs/KioskModal';
import { KioskModalButton } from '~/checkIn/dialogs/KioskModalButton';
import { WindowSizeMin } from '~/kit/sizes/SizeClass';

export function PasscodeHelp(props: { isVisible: boolean; onClose(): void }) {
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
