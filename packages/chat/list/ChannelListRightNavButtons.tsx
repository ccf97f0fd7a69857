import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitTouchableIcon } from '~/kit/KitComponents';

import { chatConstants } from '../chatConstants';
import { useChatNavigation } from '../navigation/useChatNavigation';
import { SnoozeNotificationsActionSheet } from './SnoozeNotificationsActionSheet';
import { useSnoozeNotifications } from './useSnoozeNotifications';

const { CHAT_SETTINGS_SCREEN } = chatConstants;

/** The buttons in the header of the list: for notifications, which browsers don't have, and settings. */
export function ChannelListRightNavButtons() {
  const { t } = useTranslation('common');
  const chat = useChatNavigation();
  return (
    <View style={styles.row}>
      {hostPlatform !== 'web' && <SnoozeButton />}
      {chat.canOpen(CHAT_SETTINGS_SCREEN) && (
        <KitTouchableIcon
          name="settings"
          aria-label={t('settings')}
          buttonSize={40}
          onPress={() => chat.open(CHAT_SETTINGS_SCREEN)}
        />
      )}
    </View>
  );
}

function SnoozeButton() {
  const { t } = useTranslation('messaging');
  const [isOpen, setIsOpen] = useState(false);
  const { snoozePeriod, snooze } = useSnoozeNotifications();
  const { isSnoozeOn, endAt } = snoozePeriod;
  return (
    <>
      <KitTouchableIcon
        name={isSnoozeOn ? 'notifications-off' : 'notifications'}
        aria-label={t('silenceNotifications')}
        buttonSize={40}
        onPress={() => setIsOpen(true)}
      />
      <SnoozeNotificationsActionSheet
        isActionSheetVisible={isOpen}
        setIsActionSheetVisible={setIsOpen}
        isSnoozed={isSnoozeOn}
        snoozedUntil={endAt}
        onSnooze={snooze}
      />
    </>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
