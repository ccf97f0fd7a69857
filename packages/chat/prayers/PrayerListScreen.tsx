/*
 * Lists the open prayer requests of the current conversation and loads older ones as the user
 * scrolls. Loaded pages are not kept here: they are merged into the store's prayer list, and the
 * rows are filtered from the store again on render. A request that is marked as answered there
 * thus leaves the list without a reload.
 */
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { MessageList } from '~/chatClient/messages/MessageList';
import { MessageType } from '~/chatCore/messagingEnums';
import { readMessageData } from '~/chatCore/sdk/messageData';
import { channelSelector, currentPrayerSelector } from '~/chatCore/store/chatSelectors';
import { updatePrayerList } from '~/chatCore/store/chatSlice';
import type { ChatRootState } from '~/chatCore/store/chatStore';
import { appendOlder, mergeNewest } from '~/chatCore/store/messageLists';
import { KitColors } from '~/kit/tokens';

import { useMessageActions } from '../actions/useMessageActions';
import { ChatContext } from '../conversation/ChatContext';
import { Message } from '../conversation/rows/Message';
import { ConversationStatus } from '../ConversationStatus';
import { WithConversation } from '../navigation/WithConversation';
import { useMessagePages } from '../useMessagePages';

const isOpen = (message: GroupMessage) => !readMessageData(message).isAnswered;

/** The prayer requests of a conversation that are not answered yet, the newest first. */
export const PrayerListScreen = () => (
  <WithConversation>
    <PrayerList />
  </WithConversation>
);

function PrayerList() {
  const { t } = useTranslation('messaging');
  const dispatch = useDispatch();
  // The paging callbacks read the store through `getState`, because a list taken from a render may
  // be out of date when a page arrives.
  const { getState } = useStore<ChatRootState>();
  const channel = useSelector(channelSelector);
  const { rowHandlers, onReport, onBlock, overlays } = useMessageActions({
    channel,
    place: 'prayers',
  });

  // the store has them, because it follows what others do
  const prayers = useSelector(currentPrayerSelector).filter(
    message => message.channelUrl === channel?.url && isOpen(message),
  );
  // The stored list as it was when loading began. It is a ref because it only passes from
  // `onStart` to `onPage`, and changing it must not render.
  const listBefore = useRef<GroupMessage[]>([]);
  const pages = useMessagePages(channel, {
    pageSize: 30,
    types: [MessageType.Prayer],
    onStart: () => void (listBefore.current = getState().chat.prayerList),
    onPage(page, isFirst) {
      const known = getState().chat.prayerList;
      // The first page is merged with both the list from before the load and the present one,
      // since requests may have come or changed meanwhile. Later pages only add older requests.
      const list = isFirst
        ? mergeNewest(page, known, listBefore.current)
        : appendOlder(page, known);
      // Answered requests are stored too; the filter above hides them.
      dispatch(updatePrayerList(list));
      // Tells `useMessagePages` whether the page has a row to show. If all 30 requests of a page
      // are answered, this is false, although the page was not empty.
      return page.some(isOpen);
    },
  });

  // One element for two places: it fills the page when there are no rows, and otherwise stands
  // below them until the status is `ready`.
  const status = (
    <ConversationStatus
      status={pages.status}
      onRetry={pages.retry}
      emptyText={t('thereAreNoPrayerRequestsInThisConversation')}
    />
  );
  // The overlays are outside the condition, so they stay mounted when the last row disappears, for
  // example while a dialog about it is open.
  return (
    <>
      {prayers.length ? (
        <View style={styles.page}>
          <MessageList
            newestFirst
            label={t('prayersText')}
            messages={prayers}
            keyOf={({ messageId }) => messageId}
            renderMessage={message => (
              <ChatContext value={rowHandlers(message)}>
                <Message message={message} onReport={onReport} onBlock={onBlock} />
              </ChatContext>
            )}
            // new requests show at once, also while the others have not been loaded
            footer={pages.status !== 'ready' && status}
            onEndReached={() => void pages.loadMore()}
          />
        </View>
      ) : (
        status
      )}
      {overlays}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, borderTopWidth: 1, borderColor: KitColors.N100, backgroundColor: KitColors.N0 },
});
