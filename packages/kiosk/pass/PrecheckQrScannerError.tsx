/*
 * Explains in large type why a pass can't be used here, and offers the choice of another event.
 * The heading names the event if the scanner passed its title on.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitSpacing } from '~/kit/tokens';

import { headerHeight } from '../header/CheckInNav';
import { KioskButton } from '../inputs/KioskButton';
import { Routes } from '../navigation/Routes';

/** Says that a pass doesn't belong here. */
export function PrecheckQrScannerError() {
  const { t } = useTranslation('check-in');
  const { params, push } = useRouter<{ eventTitle: string }>();
  // The title is absent when the event or the household wasn't found. Then a general heading is
  // shown.
  const { eventTitle: title } = params;
  return (
    <View style={styles.page}>
      <KitText role="heading" extraBold black center fontSize={36} lineHeight={44}>
        {title ? t('titleEventNotAvailable', { title }) : t('titleEventNotAvailableUnknown')}
      </KitText>
      <KitText center fontSize={18} lineHeight={24}>
        {t('textChooseAnotherEvent')}
      </KitText>
      <KioskButton
        icon="bar-back-android"
        title={t('buttonTitleGoBack')}
        onPress={() => push(Routes.chooseEvent)}
        style={styles.button}
      />
    </View>
  );
}

/**
 * The padding at the bottom equals the height of the header, which takes the same space above. The
 * text thus stands in the middle of the whole window.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.l,
    paddingHorizontal: KitSpacing.xxxl,
    paddingBottom: headerHeight,
  },
  button: { alignSelf: 'center', marginTop: KitSpacing.l },
});
