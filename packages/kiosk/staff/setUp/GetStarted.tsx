/*
 * Welcomes staff with a logo, a heading, a line of text and one button that leads to the
 * find-and-scan page. The page holds no state of its own and loads nothing, so a press on the
 * button is the one thing that moves set-up forward. Its texts come from the `check-in` namespace.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { KioskButton } from '../../inputs/KioskButton';
import { Routes } from '../../navigation/Routes';
import { StaffPage } from '../StaffPage';

/** The first page of a tablet that isn't a kiosk yet. */
export function GetStarted() {
  const { t } = useTranslation('check-in');
  const { push } = useRouter();
  return (
    <StaffPage centered>
      <View style={styles.welcome}>
        <KitIcon name="checkin-logo" size={96} color={KitColors.N900} />
        <KitText role="heading" extraBold black center fontSize={64} lineHeight={72}>
          {t('titleGetStarted')}
        </KitText>
        <KitText black center fontSize={20} lineHeight={28}>
          {t('textGetStarted')}
        </KitText>
        <KioskButton
          title={t('buttonTitleGetStarted')}
          onPress={() => push(Routes.findAndScan)}
          style={styles.button}
        />
      </View>
      <KitIcon name="quenterra-logo" width={140} height={13} color={KitColors.N900} />
    </StaffPage>
  );
}

/**
 * `welcome` takes the height that the small logo leaves, which keeps that logo at the lower edge.
 * Its full width gives the button's `maxWidth` something to measure against on narrow screens.
 */
const styles = StyleSheet.create({
  welcome: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.l,
    width: '100%',
    marginBottom: KitSpacing.l,
  },
  button: { width: 420, maxWidth: '100%', marginTop: KitSpacing.xl },
});
