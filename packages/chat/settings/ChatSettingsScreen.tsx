/*
 * Draws the chat settings as one scrolling page of headings and list items. The items lead to the
 * blocked people, open the feedback form or clear the stored data, while the version item has no
 * press handler and only informs. Clearing is the one action that reports its outcome on this
 * page.
 */
import debug from 'debug';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import settings from '#settings';

import { version } from '~/kit/appVersion';
import { KitListItem, KitSnack, KitText } from '~/kit/KitComponents';
import { usePageEnd } from '~/kit/layout/usePageEnd';
import { openAddress } from '~/kit/openAddress';
import { clearAll } from '~/kit/storage/plainStore';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { chatConstants } from '../chatConstants';
import { useChatNavigation } from '../navigation/useChatNavigation';

const log = debug('umo:chat:screen:ChatSettingsScreen');

/**
 * The heading role lets screen readers announce the text as a heading, which its look alone would
 * not do.
 */
const Heading = ({ children }: { children: string }) => (
  <KitText role="heading" semiBold color={KitColors.N900} style={styles.heading}>
    {children}
  </KitText>
);

export function ChatSettingsScreen() {
  // With two namespaces, a key without a prefix is looked up in the first one, `common`. The
  // `messaging:` prefix is therefore needed for the chat's own texts.
  const { t } = useTranslation(['common', 'messaging']);
  const chat = useChatNavigation();
  const end = usePageEnd(KitSpacing.xxl);

  // The message of success comes after the `await`, so it does not show when clearing fails. A
  // rejection ends in the `catch` as a log entry and an error message, which is why the item below
  // can drop the promise with `void`.
  async function clearAppData() {
    try {
      await clearAll();
      log('Cache cleared');
      KitSnack.show(t('common:cacheCleared'), KitSnack.duration.LONG);
    } catch (error) {
      log('Failed to clear the cache', error);
      KitSnack.show(t('messaging:errorMessage'));
    }
  }

  return (
    <ScrollView style={styles.page} contentContainerStyle={[styles.content, end]}>
      <Heading>{t('messaging:privacy')}</Heading>
      <KitListItem
        topBorder
        title={t('messaging:blockedPeople')}
        onPress={() => chat.open(chatConstants.BLOCKED_USER_LIST_SCREEN)}
      />
      <Heading>{t('common:buttonTitleProductFeedback')}</Heading>
      <KitListItem
        topBorder
        title={t('messaging:sendFeedback')}
        onPress={() => void openAddress(settings.feedbackForm)}
      />
      <Heading>{t('common:more')}</Heading>
      <KitListItem topBorder title={t('messaging:version', { version })} />
      <KitListItem
        title={t('messaging:clearAllAppData')}
        rightIcon=""
        onPress={() => void clearAppData()}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  content: { paddingHorizontal: KitSpacing.l },
  heading: { marginTop: KitSpacing.xl, marginBottom: KitSpacing.s },
});
