/*
 * Finds out from three answers, read in parallel, whether to offer notifications, and stores for
 * each `appKey` that the sheet was answered. The effect can just make the sheet due; closing it in
 * whatever way stores the answer and clears `isDue`. Enabling also sets a ref, which
 * `openSettings` reads when the sheet has been hidden.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton, KitModalV2, KitText } from '~/kit/KitComponents';
import {
  getPermissionEnabledForPushNotifications,
  getRegisteredForPushNotifications,
  openInAppPushNotificationSettings,
  registerForPushNotifications,
} from '~/kit/NativeHelpers';
import { useScreenshotAppKey } from '~/kit/ScreenshotContext';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { getStoredItem, setStoredItem } from '~/kit/storage';
import { KitColors, KitSpacing } from '~/kit/tokens';

/** The shell opens its settings only after the sheet has closed. */
const settingsDelayMs = 100;

/** Asks volunteers once for each app to turn on the notifications about new requests. */
export function NotificationsPrompt() {
  const { t } = useTranslation(['schedule', 'common']);
  const { appKey } = useShellContext().app;
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  const isScreenshot = Boolean(useScreenshotAppKey());
  const isScreenVisible = useScreenVisibility();
  const [isDue, setDue] = useState(false);
  // A ref, since a change needs no render and `openSettings` must see the current value, whichever
  // render it comes from.
  const opensSettings = useRef(false);
  const key = `schedule-notifications-prompt-${appKey}` as const;

  useEffect(() => {
    if (isScreenshot) return;
    // The cleanup clears this when the key changes or the component unmounts. A late answer for
    // the former app then can't make the sheet due for the next one.
    let isCurrent = true;
    Promise.all([
      getStoredItem(key),
      getRegisteredForPushNotifications(),
      getPermissionEnabledForPushNotifications(),
    ]).then(
      ([isAnswered, isRegistered, isPermitted]) => {
        // Someone who is registered but hasn't given permission is still asked; the sheet is
        // needless just when both hold.
        if (isCurrent && !isAnswered && !(isRegistered && isPermitted)) setDue(true);
      },
      () => {}, // without an answer of the shell, people aren't asked
    );
    return () => {
      isCurrent = false;
    };
  }, [key, isScreenshot]);

  function close() {
    void setStoredItem(key, 'true');
    setDue(false);
  }

  async function enable() {
    // Has to be set before `close`, because the hiding that follows is what reads it.
    opensSettings.current = true;
    close();
    // A check that fails counts as "not registered", so registration is tried then too.
    if (!(await getRegisteredForPushNotifications().catch(() => false)))
      registerForPushNotifications();
  }

  function openSettings() {
    // After "later" or a dismissal this is false, and no settings open. The reset below keeps
    // another hiding from opening them again.
    if (!opensSettings.current) return;
    opensSettings.current = false;
    setTimeout(openInAppPushNotificationSettings, settingsDelayMs, appKey);
  }

  return (
    <KitModalV2
      aria-label={t('getNotified')}
      isVisible={isDue && isScreenVisible}
      onClose={close}
      onModalHide={openSettings}
      anchorBottom={isSmall}
      coverScreen>
      <View style={styles.content}>
        <KitText role="heading" extraBold fontSize={24} color={KitColors.N900}>
          {t('getNotified')}
        </KitText>
        <KitText>{t('enablePushNotifications')}</KitText>
        <KitButton
          color={KitColors.N900}
          title={t('common:buttonTitleEnableNotifications')}
          onPress={() => void enable()}
        />
        <KitButton secondary title={t('common:buttonTitleLater')} onPress={close} />
      </View>
    </KitModalV2>
  );
}

const styles = StyleSheet.create({ content: { gap: KitSpacing.m } });
