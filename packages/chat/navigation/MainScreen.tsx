/*
 * Lays out the conversations as a row: a list pane on the left where there is room, and the main
 * stack beside it. `MainScreen` hands `isWide` to both `useOpenConversation` and `MainStack`, so
 * the two agree on the layout. The pane doesn't talk to the stack directly: its buttons open
 * screens through `useChatNavigation`.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { canLeaveRoot } from '~/kit/canLeaveRoot';
import { hostPlatform } from '~/kit/host';
import { KitButton, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { chatConstants } from '../chatConstants';
import { ChatLeftNavButton, ChatLeftNavType } from '../header/ChatLeftNavButton';
import { AccountButton } from '../list/ChannelListRightNavButtons';
import { ChannelListScreen } from '../list/ChannelListScreen';
import { ComposeButton } from './ComposeButton';
import { MainStack } from './MainStack';
import { useChatNavigation } from './useChatNavigation';
import { useOpenConversation } from './useOpenConversation';

/**
 * The conversations. Wide screens have the list on the left, and one conversation on the right. When a
 * window changes its width, the open conversation stays, with all that was typed.
 */
export function MainScreen({ isWide }: { isWide: boolean }) {
  // The pane needs both measures. If `isWide` is true but the size class is small, the main stack
  // keeps its wide form and has the row to itself.
  const { sizeClass } = useSizeClass();
  useOpenConversation(isWide);
  // The main view keeps its key and its depth in the tree with or without the pane, so React keeps
  // the stack and its state when the width changes. A separate layout for each width would mount
  // it anew.
  return (
    <KitSafeAreaView edges={isWide ? undefined : ['bottom']} style={styles.row}>
      {isWide && sizeClass !== SizeClass.Small && <ListPane />}
      <View key="main" style={styles.main}>
        <MainStack isWide={isWide} />
      </View>
    </KitSafeAreaView>
  );
}

/**
 * The left pane on wide screens. The web gets buttons for the account and for a new conversation,
 * other platforms one button for the settings.
 */
function ListPane() {
  // Two namespaces are loaded, so the keys below carry their prefix, as in `common:settings`.
  const { t } = useTranslation(['messaging', 'common']);
  const chat = useChatNavigation();
  const { CHAT_SETTINGS_SCREEN, DISCOVER_TAB } = chatConstants;
  return (
    <View style={styles.pane}>
      <View style={styles.header}>
        {canLeaveRoot && <ChatLeftNavButton type={ChatLeftNavType.Dismiss} />}
        <KitText role="heading" black bold fontSize={24} style={styles.title}>
          {t('messaging:conversations')}
        </KitText>
        {hostPlatform === 'web' ? (
          <>
            <AccountButton />
            <ComposeButton />
          </>
        ) : (
          <KitTouchableIcon
            name="settings"
            aria-label={t('common:settings')}
            size={25}
            buttonSize={40}
            onPress={() => chat.open(CHAT_SETTINGS_SCREEN)}
          />
        )}
      </View>
      <ChannelListScreen />
      <View style={styles.footer}>
        <KitButton
          secondary
          icon="discover"
          title={t('messaging:discover')}
          borderRadius={7}
          onPress={() => chat.open(DISCOVER_TAB)}
        />
      </View>
    </View>
  );
}

/**
 * The pane has a fixed width of 375 and the main view at least 320, so a row narrower than 695
 * overflows instead of squeezing the messages.
 */
const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', backgroundColor: KitColors.N0 },
  // while a window gets narrow, the list is still there, and its messages must not lose their place
  main: { flex: 1, minWidth: 320 },
  pane: { width: 375, borderRightWidth: 1, borderColor: KitColors.N100 },
  header: {
    height: 65,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: canLeaveRoot ? KitSpacing.xs : KitSpacing.l,
    paddingRight: KitSpacing.l,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  title: { flex: 1 },
  footer: { padding: KitSpacing.m, borderTopWidth: 1, borderColor: KitColors.N100 },
});
