/*
 * Lays out the setup page for a printer as a back button, a scrolling middle part and a fixed
 * footer. The middle shows the printer settings, or a request to turn on push notifications while
 * they are off. The footer leads to the hub in either case, so staff can go on without a printer.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { KitContainer, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { KioskHeaderRow } from '../../header/KioskHeaderRow';
import { KioskButton } from '../../inputs/KioskButton';
import { useKioskContext } from '../../KioskContext';
import { Routes } from '../../navigation/Routes';
import { KioskBackButton } from './KioskBackButton';
import { PrintAnimation } from './PrintAnimation';
import { PrinterSettingsContent } from './PrinterSettingsContent';
import { usePushNotificationSettings } from './usePushNotificationSettings';

/** Gives a new kiosk its printer. The button to go on stays in view. */
export function ConnectAPrinter() {
  const { t } = useTranslation('check-in');
  // Read from the context, so the footer follows as soon as a printer is set: the secondary button
  // to do this later becomes the primary one to complete the setup. Both go to the same page.
  const { printer } = useKioskContext();
  const { push } = useRouter();
  // The settings take the place of the request once notifications are on, without leaving the
  // page.
  const { isPushNotificationsEnabled, enablePushNotifications } = usePushNotificationSettings();
  // The footer is outside the scroll view, which keeps it in view however long the settings are.
  // Handled taps let a button in the content react to the first tap while the keyboard is open,
  // instead of only closing it.
  return (
    <View style={styles.page}>
      <KioskBackButton />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <KioskHeaderRow style={styles.header}>
          <PrintAnimation style={styles.animation} />
        </KioskHeaderRow>
        <KitContainer size="s" noFlex style={styles.column}>
          <KitText role="heading" extraBold black center fontSize={36} lineHeight={44}>
            {t('titleConnectAPrinter')}
          </KitText>
          {isPushNotificationsEnabled ? (
            <PrinterSettingsContent />
          ) : (
            <>
              <KitText center fontSize={18} lineHeight={24}>
                {t('pushNotificationsRequired')}
              </KitText>
              <KioskButton title={t('turnOnPushNotifications')} onPress={enablePushNotifications} />
            </>
          )}
        </KitContainer>
      </ScrollView>
      <KitContainer size="s" noFlex style={styles.footer}>
        <KioskButton
          secondary={!printer}
          title={t(printer ? 'buttonTitleCompleteSetup' : 'buttonTitleDoThisLater')}
          onPress={() => push(Routes.kioskManager)}
        />
      </KitContainer>
    </View>
  );
}

/**
 * The page fills the screen, which bounds the scroll view; the growing content fills that space
 * even when it is short.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  content: { flexGrow: 1 },
  header: { justifyContent: 'center', paddingTop: KitSpacing.xl, backgroundColor: KitColors.N50 },
  animation: { width: 226 },
  column: { gap: KitSpacing.xl, paddingVertical: KitSpacing.xl },
  footer: { paddingVertical: KitSpacing.l },
});
