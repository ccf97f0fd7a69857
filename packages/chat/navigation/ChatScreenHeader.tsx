/*
 * Draws one of two headers, depending on the screen in the pane. For the conversation itself it
 * shows the avatar, name and member count, leads to the details and offers the buttons on the
 * right. For any other screen it shows a title above the name of the conversation, and a press
 * returns there. Both take the channel from the store and pass its short url along when they
 * navigate.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { getShortChannelUrl } from '~/chatCore/channelText';
import { channelSelector } from '~/chatCore/store/chatSelectors';
import { useChannelName } from '~/chatCore/useChannelName';
import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { ChannelAvatar } from '../ChannelAvatar';
import { chatConstants } from '../chatConstants';
import { ChatLeftNavButton, ChatLeftNavType } from '../header/ChatLeftNavButton';
import { HeaderRightButtons } from './HeaderRightButtons';
import { useChatNavigation } from './useChatNavigation';

const c = chatConstants;

/** The titles of the screens that belong to a conversation. A press leads back to it. */
const titles: Record<string, 'threadText' | 'threads' | 'prayersText'> = {
  [c.CHAT_THREAD_SCREEN]: 'threadText',
  [c.THREADS_TAB]: 'threads',
  [c.PRAYER_LIST_SCREEN]: 'prayersText',
};

/** The header above the right pane of wide screens. */
export function ChatScreenHeader({ screen, title }: { screen: string; title?: string }) {
  const { t } = useTranslation('messaging');
  const chat = useChatNavigation();
  const channel = useSelector(channelSelector);
  const channelName = useChannelName(channel);
  // The channel can be missing here, hence the optional access. The member count and the avatar
  // are drawn only after the check further down.
  const params = { channelId: getShortChannelUrl(channel?.url) };

  // A screen without an entry in titles must come with a title, or there is no key to translate. A
  // given title wins over the entry.
  if (screen !== c.CHAT_SCREEN) {
    // Opens the conversation by name instead of stepping back in the history, so it leads there no
    // matter how the user reached this screen. The arrow and the title share it.
    const goBack = () => chat.open(c.CHAT_SCREEN, params);
    return (
      <View style={styles.header}>
        <ChatLeftNavButton type={ChatLeftNavType.Back} onPress={goBack} />
        <KitTouchable onPress={goBack} style={styles.touchable}>
          <View>
            <KitText role="heading" black bold fontSize={16} numberOfLines={1}>
              {title ?? t(titles[screen])}
            </KitText>
            <KitText brandColor fontSize={15} numberOfLines={1}>
              {channelName}
            </KitText>
          </View>
        </KitTouchable>
      </View>
    );
  }

  // Keeps the height and the bottom line while there is no channel, so the content below does not
  // move when one arrives.
  if (!channel) return <View style={styles.header} />;
  const openDetails = () => chat.open(c.CHANNEL_DETAILS_SCREEN, params);
  return (
    <View style={styles.header}>
      <KitTouchable onPress={openDetails} style={styles.touchable}>
        <View style={styles.conversation}>
          <ChannelAvatar channel={channel} />
          <View style={styles.texts}>
            <View style={styles.name}>
              <KitText role="heading" black semiBold fontSize={15} numberOfLines={1}>
                {channelName}
              </KitText>
              <View aria-hidden>
                <KitIcon name="arrow-right" size={20} color={KitColors.N900} />
              </View>
            </View>
            <KitText fontSize={13}>
              {t('channelMemberCount', { count: channel.memberCount })}
            </KitText>
          </View>
        </View>
      </KitTouchable>
      <HeaderRightButtons onTabPress={next => chat.open(next, params)} />
    </View>
  );
}

/**
 * The header is 65 high, but its negative margin makes it take up 64 in the layout. The page below
 * starts one unit higher, so its top line and the bottom line of the header fall on the same place
 * and look like one.
 */
const styles = StyleSheet.create({
  header: {
    height: 65,
    marginBottom: -1, // most pages begin with the same line, which narrow screens need
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: KitSpacing.m,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
    backgroundColor: KitColors.N0,
  },
  touchable: {
    flexShrink: 1,
    marginRight: 'auto',
    padding: KitSpacing.xs,
    borderRadius: KitRadius.m,
  },
  conversation: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m },
  texts: { flexShrink: 1 },
  name: { flexDirection: 'row', alignItems: 'center' },
});
