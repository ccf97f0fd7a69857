/*
 * Shows the user's conversations, with a row for pending join requests above them, a button that
 * starts a conversation, and a loader, an error or an empty state when there are no rows. The rows
 * and their status come from useChannelList, and a press on a row puts the channel in the store
 * and then navigates. The highlight is derived from that stored channel and the current screen. On
 * narrow screens the stored channel is cleared whenever the list gains focus, so the store follows
 * the navigation. The remaining hooks delay the first rows briefly for managers and keep the shell
 * and the unread count informed.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AppState, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { getShortChannelUrl } from '~/chatCore/channelText';
import { isGroupManager } from '~/chatCore/isGroupManager';
import { useIsWide } from '~/chatCore/navigation/useIsWide';
import { OpenInAppModal } from '~/chatCore/OpenInAppModal';
import { updateUnread } from '~/chatCore/sdk/messageFunctions';
import { channelSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { setChannel } from '~/chatCore/store/conversation';
import { useJoinRequests } from '~/groups/requests/useJoinRequests';
import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { useBackButton } from '~/kit/hooks/useBackButton';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { hostPlatform } from '~/kit/host';
import { KitErrorView, KitFloatingButton, KitLoader, KitModal } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { setHostedAppIsAtRoot } from '~/kit/NativeHelpers';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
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

const { DISCOVER_TAB, JOIN_REQUESTS_SCREEN } = chatConstants;

/** The user's conversations, the latest first: the first screen of the chat. */
export function ChannelListScreen() {
  const { t } = useTranslation('messaging');
  const chat = useChatNavigation();
  const screen = useCurrentScreen();
  const dispatch = useDispatch<ChatDispatch>();
  const isWide = useIsWide();
  const openUrl = useSelector(channelSelector)?.url;
  // The stored channel can outlive a move to one of these screens. While one of them is in front,
  // no conversation is marked as selected, even if openUrl still matches a row.
  const isElsewhere = screen === JOIN_REQUESTS_SCREEN || screen === DISCOVER_TAB;
  const { channels, status, reload, loadMore } = useChannelList();
  const requests = useJoinRequests();
  useOnReturn(requests.reload);
  const waitsForRequests = useWaitsForRequests(channels, requests.status === 'loading');
  const creation = useCreationSheet();
  useShell();

  // Sets the channel before navigating, so the screen that opens can read it from the store at
  // once. The route carries only the short form of the url. The unread update is not awaited, so
  // it cannot delay the navigation.
  function open(channel: GroupChannel) {
    dispatch(setChannel(channel));
    chat.open(chatConstants.CHAT_SCREEN, { channelId: getShortChannelUrl(channel.url) });
    if (hostPlatform !== 'web') void updateUnread();
  }

  // Rows take precedence over the status: once there are conversations, a reload or a failed load
  // leaves them on screen. Without rows, 'loading' gives the loader and 'failed' the error with
  // its retry, and only 'ready' passes on to the empty state below. The wait for the join requests
  // hides even rows that are already there.
  if (waitsForRequests || (!channels?.length && status !== 'ready')) {
    return (
      <View style={[styles.page, styles.centred]}>
        {waitsForRequests || status === 'loading' ? (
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
                selected={item.url === openUrl && !isElsewhere}
                onChannelSelection={open}
              />
            )}
            ListHeaderComponent={
              requests.data?.total ? (
                <JoinRequestCountButton
                  count={requests.data.total}
                  selected={isWide && screen === JOIN_REQUESTS_SCREEN}
                />
              ) : undefined
            }
            animationEnabled={false}
            onEndReached={loadMore}
            showsVerticalScrollIndicator={isWide}
            contentContainerStyle={styles.list}
          />
        </ArrowKeyGroup>
      ) : (
        <EmptyConversationList canCreate={creation.choices.length > 0} onCreate={creation.start} />
      )}
      {!isWide && creation.choices.length > 0 && (
        <View style={styles.create}>
          <KitFloatingButton
            icon="add"
            aria-label={t(creation.choices[0].label)}
            onPress={creation.start}
            customStyle={styles.createIcon}
          />
        </View>
      )}
      {creation.sheet}
      <OpenInAppModal />
    </View>
  );
}

/**
 * Whether the conversations still wait for the row of the requests to join, which would otherwise push them
 * down while somebody presses one. Only those of managers wait, a second at most.
 */
function useWaitsForRequests(channels: GroupChannel[] | undefined, areLoading: boolean) {
  const hasChannels = Boolean(channels?.length);
  // Is only ever set to true, so the wait can happen once per mount. A later reload of the
  // requests does not replace the visible list with a loader again.
  const [isOver, setOver] = useState(false);
  // The second runs from the moment the first conversations appear, not from the mount. If the
  // requests take 3 s, the list shows after 1 s and the row is added above it when they arrive.
  useEffect(() => {
    if (!hasChannels) return;
    // The third argument is handed to the callback, so this calls setOver(true).
    const timer = setTimeout(setOver, 1000, true);
    return () => clearTimeout(timer);
  }, [hasChannels]);
  // Ends as soon as the requests stop loading, whether or not the second has passed. If the user
  // manages none of the channels, the list never waits.
  return areLoading && !isOver && Boolean(channels?.some(isGroupManager));
}

/** Tells the shell when the user leaves or returns to the first screen, and follows its back button. */
function useShell() {
  const isFocused = useIsFocused();
  const isWide = useIsWide();
  const dispatch = useDispatch<ChatDispatch>();

  // Reads the current isWide without making it a dependency of the effect. Otherwise, narrowing
  // the window while the list has focus would run the effect again and drop the open conversation.
  const closeConversation = useEffectEvent(() => {
    if (!isWide) dispatch(setChannel(null));
  });
  // Also runs on the first mount, so a narrow screen that starts on the list starts with no
  // channel in the store.
  useEffect(() => {
    if (isFocused) closeConversation();
  }, [isFocused]);
  const isVisible = useScreenVisibility();
  useEffect(() => {
    // the shell takes it for the screen in front
    if (isVisible) setHostedAppIsAtRoot(isFocused);
  }, [isFocused, isVisible]);
  useBackButton(isFocused, dismissChat);

  // Refreshes the unread count when the app goes to the background, in addition to the refresh
  // when a conversation opens. The empty dependency list keeps it to one subscription per mount,
  // which the cleanup removes.
  useEffect(() => {
    if (hostPlatform === 'web') return;
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'background') void updateUnread();
    });
    return () => subscription.remove();
  }, []);
}

/** Starts a conversation. If the user may start several kinds, a sheet offers them. */
function useCreationSheet() {
  const { choices, create } = useCreate();
  const [isOpen, setIsOpen] = useState(false);
  return {
    choices,
    // Needs at least one choice, because create destructures its argument and would throw on
    // undefined. The floating button and the empty state offer it only when choices is not empty.
    // With exactly one choice the sheet is skipped.
    start: () => (choices.length > 1 ? setIsOpen(true) : create(choices[0])),
    sheet: (
      <KitModal visible={isOpen} setVisible={setIsOpen}>
        <CreateMenu
          choices={choices}
          onChoose={choice => {
            // Navigating does not reset isOpen, so without this the sheet would still be open if
            // the list stays mounted beneath the new screen.
            setIsOpen(false);
            create(choice);
          }}
        />
      </KitModal>
    ),
  };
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
