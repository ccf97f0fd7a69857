/*
 * Supplies the header options for the screens of the main stack when the layout isn't wide.
 * `MainStack` hands each entry to the navigator, which calls it with the `navigation` and `route`
 * of the screen. Titles and buttons are components because they need hooks. Those about a
 * conversation read the open channel from the store, not from the route, so they follow whatever
 * the store holds. Headers leave a screen in two ways: `chat.open` goes to a named screen,
 * `goBack` to the one before.
 */
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';

import { getShortChannelUrl } from '~/chatCore/channelText';
import { useChatAuth } from '~/chatCore/session/ChatAuthContext';
import { channelSelector } from '~/chatCore/store/chatSelectors';
import { useChannelName } from '~/chatCore/useChannelName';
import { canLeaveRoot } from '~/kit/canLeaveRoot';
import { hostPlatform } from '~/kit/host';
import { KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { chatConstants } from '../chatConstants';
import { ChatLeftNavButton, ChatLeftNavType } from '../header/ChatLeftNavButton';
import { HeaderTitleLeftComponent } from '../header/HeaderTitleLeftComponent';
import { ChannelListRightNavButtons } from '../list/ChannelListRightNavButtons';
import type { innerStacks } from './chatStacks';
import { HeaderRightButtons } from './HeaderRightButtons';
import { useChatNavigation } from './useChatNavigation';

const c = chatConstants;

export function ListTitle() {
  const { t } = useTranslation('messaging');
  return (
    <View style={styles.row}>
      {canLeaveRoot ? (
        <ChatLeftNavButton type={ChatLeftNavType.Dismiss} />
      ) : (
        <View style={styles.noButton} />
      )}
      <KitText role="heading" black extraBold fontSize={22}>
        {t('messaging')}
      </KitText>
    </View>
  );
}

/** Goes back to the list, also if the conversation was opened by a notification. */
function ConversationTitle() {
  const chat = useChatNavigation();
  const { width } = useWindowDimensions();
  const channel = useSelector(channelSelector);
  const channelName = useChannelName(channel);

  // The keyboard goes first, because the text field of the conversation may still have the focus
  // when the details open above it.
  function openDetails() {
    Keyboard.dismiss();
    // Routes carry the short form of the channel's url as `channelId`. Pages such as those in
    // `WithConversation` turn it back with `getFullChannelUrl`.
    chat.open(c.CHANNEL_DETAILS_SCREEN, { channelId: getShortChannelUrl(channel?.url) });
  }

  return (
    <View style={styles.row}>
      <ChatLeftNavButton
        type={ChatLeftNavType.Back}
        onPress={() => chat.open(c.CHANNEL_LIST_SCREEN)}
      />
      <HeaderTitleLeftComponent
        channel={channel}
        channelName={channelName}
        width={width}
        onPress={openDetails}
      />
    </View>
  );
}

function ConversationButtons() {
  const { isAuthenticated } = useChatAuth();
  const chat = useChatNavigation();
  const channelId = getShortChannelUrl(useSelector(channelSelector)?.url);
  // This return must stay below the hooks, which React needs in the same order at each render.
  if (!isAuthenticated) return null;
  return <HeaderRightButtons onTabPress={screen => chat.open(screen, { channelId })} />;
}

/** The title of a screen, above the name of the conversation to which it belongs. */
export function TitleOverName({ title }: { title: 'threads' | 'prayersText' | 'titleCalendar' }) {
  const { t } = useTranslation('messaging');
  const channelName = useChannelName(useSelector(channelSelector));
  return (
    <View style={styles.title}>
      <KitText role="heading" black semiBold fontSize={16}>
        {t(title)}
      </KitText>
      <KitText fontSize={14} numberOfLines={1}>
        {channelName}
      </KitText>
    </View>
  );
}

/** A press opens the conversation. */
function ThreadTitle() {
  const { t } = useTranslation('messaging');
  // This differs from the back button beside it. If the thread was opened from the list of
  // threads, the button returns to that list, while the title goes to the conversation itself.
  const chat = useChatNavigation();
  const channel = useSelector(channelSelector);
  const channelName = useChannelName(channel);
  return (
    <KitTouchable
      noRadius
      onPress={() => chat.open(c.CHAT_SCREEN, { channelId: getShortChannelUrl(channel?.url) })}
      style={styles.threadTitle}>
      <View style={styles.title}>
        <KitText role="heading" black semiBold fontSize={17}>
          {t('threadText')}
        </KitText>
        <KitText brandColor fontSize={15} numberOfLines={1}>
          {channelName}
        </KitText>
      </View>
    </KitTouchable>
  );
}

/**
 * The part of React Navigation's screen props that these headers use.
 */
interface ScreenProps {
  navigation: { goBack(): void };
  route: { params?: object };
}

/** Android has its own back arrow. */
const backButton = ({ navigation }: ScreenProps) =>
  hostPlatform !== 'android' && {
    // On Android the condition gives `false`, and spreading `false` adds no keys, so the
    // navigator's own arrow stays in place.
    headerLeft: () => (
      <ChatLeftNavButton type={ChatLeftNavType.Back} onPress={() => navigation.goBack()} />
    ),
  };

/**
 * Android is centred here like iOS. `CHAT_THREAD_SCREEN` makes its own choice and centres on iOS
 * only.
 */
const headerTitleAlign = hostPlatform === 'web' ? ('left' as const) : ('center' as const);

/**
 * Being signed in isn't enough here: the buttons also wait until the chat is `ready`.
 * `ConversationButtons` only checks the sign-in.
 */
function ListButtons() {
  const { isAuthenticated, status } = useChatAuth();
  return isAuthenticated && status === 'ready' ? <ChannelListRightNavButtons /> : null;
}

function RequestsTitle() {
  const { t } = useTranslation('messaging');
  return (
    <KitText role="heading" black semiBold fontSize={16}>
      {t('pageTitleJoinRequests')}
    </KitText>
  );
}

/** The headers of the main stack on phones and narrow pages. Other widths have `ChatScreenHeader`. */
export const mainHeaders: Record<
  (typeof innerStacks)['main_stack'][number],
  (props: ScreenProps) => object
> = {
  // The heading stands in `headerLeft`, together with the button to leave, so `headerTitleAlign`
  // doesn't move it.
  [c.CHANNEL_LIST_SCREEN]: () => ({
    title: '',
    headerLeft: () => <ListTitle />,
    headerRight: () => <ListButtons />,
  }),
  [c.CHAT_SCREEN]: () => ({
    title: '',
    headerLeft: () => <ConversationTitle />,
    headerRight: () => <ConversationButtons />,
  }),
  [c.CHAT_THREAD_SCREEN]: screen => ({
    ...backButton(screen),
    headerTitleAlign: hostPlatform === 'ios' ? 'center' : 'left',
    headerTitle: () => <ThreadTitle />,
  }),
  [c.THREADS_TAB]: screen => ({
    ...backButton(screen),
    headerTitleAlign,
    headerTitle: () => <TitleOverName title="threads" />,
  }),
  [c.PRAYER_LIST_SCREEN]: screen => ({
    ...backButton(screen),
    headerTitleAlign,
    headerTitle: () => <TitleOverName title="prayersText" />,
  }),
  [c.JOIN_REQUESTS_SCREEN]: screen => ({
    ...backButton(screen),
    headerTitleAlign,
    headerTitle: () => <RequestsTitle />,
  }),
  [c.DISCOVER_TAB]: () => ({ headerShown: false }),
  [c.MEDIA_DETAIL_SCREEN]: ({ navigation, route }) => {
    // The title comes with the route, as it does for `ChatScreenHeader` on wide screens. An
    // address can open this screen without a title, so both fallbacks are needed to keep the
    // destructuring from throwing and `title` a string.
    const { title = '' } = (route.params ?? {}) as { title?: string };
    const onPress = () => navigation.goBack();
    return {
      title,
      headerLeft: () => (
        <ChatLeftNavButton type={ChatLeftNavType.Back} title={title} onPress={onPress} />
      ),
    };
  },
};

/**
 * `title` aligns its two lines to the left on the web, where `headerTitleAlign` is also `left`,
 * and centres them elsewhere. The two should change together.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  /** The title then begins at the same distance as the rows below. */
  noButton: { width: 18 },
  title: { justifyContent: 'center', alignItems: hostPlatform === 'web' ? 'flex-start' : 'center' },
  threadTitle: {
    width: 300,
    height: '100%',
    justifyContent: 'center',
    backgroundColor: KitColors.N0,
  },
});
