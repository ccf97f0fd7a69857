/*
 * Puts the buttons at the right of the conversation list's header. Settings is there on all hosts;
 * the web host adds the account button after it, and the others have a snooze button before it.
 * Settings and account open a screen through the chat navigation, while snooze opens a sheet in
 * place.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitTouchableIcon } from '~/kit/KitComponents';

import { chatConstants } from '../chatConstants';
import { useChatNavigation } from '../navigation/useChatNavigation';
import { SnoozeNotificationsActionSheet } from './SnoozeNotificationsActionSheet';
import { useSnoozeNotifications } from './useSnoozeNotifications';

const { ACCOUNT_SCREEN, CHAT_SETTINGS_SCREEN } = chatConstants;

/** The buttons in the header of the list. In browsers, people have their account here. */
export function ChannelListRightNavButtons() {
  const { t } = useTranslation('common');
  const chat = useChatNavigation();
  return (
    <View style={styles.row}>
      {hostPlatform !== 'web' && <SnoozeButton />}
      <KitTouchableIcon
        name="settings"
        aria-label={t('settings')}
        buttonSize={40}
        onPress={() => chat.open(CHAT_SETTINGS_SCREEN)}
      />
      {hostPlatform === 'web' && <AccountButton />}
    </View>
  );
}

/**
 * Needs no props, because it finds the navigation through useChatNavigation; it must therefore be
 * rendered where that hook works.
 */
export function AccountButton() {
  const { t } = useTranslation('profile');
  const chat = useChatNavigation();
  return (
    <KitTouchableIcon
      name="person"
      aria-label={t('textProfile')}
      buttonSize={40}
      onPress={() => chat.open(ACCOUNT_SCREEN)}
    />
  );
}

/**
 * Keeps the sheet's open state here, while the snooze period comes from useSnoozeNotifications.
 * The same period sets the icon and the sheet's content, so the two agree.
 */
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
