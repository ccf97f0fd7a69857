/*
 * Fills the chat column with a header and a translated notice, without loading anything.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ChatColumn } from './ChatColumn';
import { ChatNotice } from './ChatNotice';
import { LiveChatHeader } from './participants/LiveChatHeader';

/** Shown instead of the chat to a user who was removed from it. */
export function BannedUserScreen({ isSmall }: { isSmall: boolean }) {
  const { t } = useTranslation('liveChat');
  return (
    <ChatColumn isSmall={isSmall}>
      <LiveChatHeader participantCount={0} />
      <View style={styles.centre}>
        <ChatNotice title={t('bannedUserScreenTitle')} text={t('bannedUserScreenDescription')} />
      </View>
    </ChatColumn>
  );
}

/**
 * `flex: 1` makes the view taller than the notice. Without it, `justifyContent` would have no
 * spare height in which to centre.
 */
const styles = StyleSheet.create({ centre: { flex: 1, justifyContent: 'center' } });
