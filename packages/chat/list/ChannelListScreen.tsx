import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AppState, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { getShortChannelUrl } from '~/chatCore/channelText';
import { useIsWide } from '~/chatCore/navigation/useIsWide';
import { OpenInAppModal } from '~/chatCore/OpenInAppModal';
import { updateUnread } from '~/chatCore/sdk/messageFunctions';
import { channelSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { setChannel } from '~/chatCore/store/conversation';
import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { useBackButton } from '~/kit/hooks/useBackButton';
import { hostPlatform } from '~/kit/host';
import { KitErrorView, KitFloatingButton, KitLoader, KitModal } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { setHostedAppIsAtRoot } from '~/kit/NativeHelpers';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';

import { chatConstants } from '../chatConstants';
import { dismissChat } from '../header/ChatLeftNavButton';
import { useChatNavigation, useCurrentScreen } from '../navigation/useChatNavigation';
import { ChannelListRow } from './ChannelListRow';
import { CreateMenu } from './CreateMenu';
import { EmptyConversationList } from './EmptyConversationList';
import { JoinRequestCountButton } from './JoinRequestCountButton';
import { useChannelList } from './useChannelList';
import { useCreate } from './useCreate';

const { JOIN_REQUESTS_SCREEN } = chatConstants;

/** The user's conversations, the latest first: the first screen of the chat. */
export function ChannelListScreen() {
  const chat = useChatNavigation();
  const screen = useCurrentScreen();
  const dispatch = useDispatch<ChatDispatch>();
  const isWide = useIsWide();
  const openUrl = useSelector(channelSelector)?.url;
  const { channels, status, reload, loadMore } = useChannelList();
  const { choices } = useCreate();
  useShell();

  function open(channel: GroupChannel) {
    dispatch(setChannel(channel));
    chat.open(chatConstants.CHAT_SCREEN, { channelId: getShortChannelUrl(channel.url) });
    if (hostPlatform !== 'web') void updateUnread();
  }

  if (!channels?.length && status !== 'ready') {
    return (
      <View style={[styles.page, styles.centred]}>
        {status === 'loading' ? (
          <KitLoader />
        ) : (
          <KitErrorView errorCode={GATEWAY_TIMEOUT} onRetry={reload} />
        )}
      </View>
    );
  }
  return (
    <View style={styles.page}>
      {channels?.length ? (
        <ArrowKeyGroup style={styles.group}>
          <KitList
            data={channels}
            keyExtractor={({ url }) => url}
            renderItem={({ item }) => (
              <ChannelListRow
                channel={item}
                selected={item.url === openUrl && screen !== JOIN_REQUESTS_SCREEN}
                onChannelSelection={open}
              />
            )}
            ListHeaderComponent={
              <JoinRequestCountButton selected={isWide && screen === JOIN_REQUESTS_SCREEN} />
            }
            animationEnabled={false}
            onEndReached={loadMore}
            showsVerticalScrollIndicator={isWide}
            contentContainerStyle={styles.list}
          />
        </ArrowKeyGroup>
      ) : (
        <EmptyConversationList canCreate={choices.length > 0} />
      )}
      {!isWide && <CreateButton />}
      <OpenInAppModal />
    </View>
  );
}

/** Tells the shell when the user leaves or returns to the first screen, and follows its back button. */
function useShell() {
  const isFocused = useIsFocused();
  const isWide = useIsWide();
  const dispatch = useDispatch<ChatDispatch>();

  const closeConversation = useEffectEvent(() => {
    if (!isWide) dispatch(setChannel(null));
  });
  useEffect(() => {
    setHostedAppIsAtRoot(isFocused);
    if (isFocused) closeConversation();
  }, [isFocused]);
  useBackButton(isFocused, dismissChat);

  useEffect(() => {
    if (hostPlatform === 'web') return;
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'background') void updateUnread();
    });
    return () => subscription.remove();
  }, []);
}

/** Starts a conversation. If the user may start several kinds, a sheet offers them. */
function CreateButton() {
  const { t } = useTranslation('messaging');
  const { choices, create } = useCreate();
  const [isOpen, setIsOpen] = useState(false);
  if (!choices.length) return null;
  const press = () => (choices.length > 1 ? setIsOpen(true) : create(choices[0]));
  return (
    <>
      <View style={styles.create}>
        <KitFloatingButton
          icon="add"
          aria-label={t(choices[0].label)}
          onPress={press}
          customStyle={styles.createIcon}
        />
      </View>
      <KitModal visible={isOpen} setVisible={setIsOpen}>
        <CreateMenu
          choices={choices}
          onChoose={choice => {
            setIsOpen(false);
            create(choice);
          }}
        />
      </KitModal>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  group: { flex: 1 },
  /** Leaves space for the floating button. */
  list: { paddingBottom: 100 },
  create: { position: 'absolute', right: KitSpacing.l, bottom: KitSpacing.l },
  createIcon: { backgroundColor: KitColors.N900 },
});
