/*
 * Gathers pages of messages in local state and groups all of them into threads on each render.
 * `useMessagePages` drives the loading and learns from `onPage` whether a page was enough. As long
 * as there is no thread, the status of the load takes the place of the list; after that, reaching
 * the end of the list asks for older messages.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { getShortChannelUrl, mapThreads } from '~/chatCore/channelText';
import { channelSelector } from '~/chatCore/store/chatSelectors';
import { hostPlatform } from '~/kit/host';
import { KitList } from '~/kit/lists/KitList';
import { FooterLoader } from '~/kit/loader/FooterLoader';
import { KitColors } from '~/kit/tokens';

import { chatConstants } from '../chatConstants';
import { ConversationStatus } from '../ConversationStatus';
import { useChatNavigation } from '../navigation/useChatNavigation';
import { WithConversation } from '../navigation/WithConversation';
import { useMessagePages } from '../useMessagePages';
import { ThreadGroup } from './ThreadGroup';

/** The threads of a conversation, the latest active one first. */
export const ThreadListScreen = () => (
  <WithConversation>
    <ThreadList />
  </WithConversation>
);

/**
 * The channel may be missing at first. The hook then loads nothing and its status stays "loading"
 * until there is a channel with a URL.
 */
function ThreadList() {
  const { t } = useTranslation('messaging');
  const chat = useChatNavigation();
  const channel = useSelector(channelSelector);
  const [messages, setMessages] = useState<GroupMessage[]>([]);

  const pages = useMessagePages(channel, {
    pageSize: 100,
    // The hook loads the first page again after a return to the screen or a reconnect, so that
    // page replaces the list; appending it would double the messages. A page without a thread
    // returns false, and the hook fetches the next one while there is more. Otherwise 100 plain
    // messages could look like a conversation without threads.
    onPage(page, isFirst) {
      setMessages(last => (isFirst ? page : [...last, ...page]));
      return mapThreads(page).length > 0;
    },
  });
  const threads = mapThreads(messages);

  if (!threads.length) {
    const guidance = hostPlatform === 'web' ? '' : t('startAThreadGuidanceForMobileApp');
    return (
      <ConversationStatus
        status={pages.status}
        onRetry={pages.retry}
        emptyText={t('thereAreNoThreadsInThisConversation', { guidance })}
      />
    );
  }

  // the first message may be older than the loaded ones
  const parentIdOf = ([first]: GroupMessage[]) => first.parentMessageId || first.messageId;
  // The key is the id of the thread's parent, not that of the first loaded message. A reply 52 to
  // message 40 gives 40, and so does message 40 itself, which has no parent id. The group thus
  // keeps its key, and with it its expanded state, when an older page brings in the parent.
  return (
    <KitList
      data={threads}
      keyExtractor={thread => String(parentIdOf(thread))}
      renderItem={({ item: thread }) => (
        <ThreadGroup
          thread={thread}
          onOpenThread={() =>
            chat.open(chatConstants.CHAT_THREAD_SCREEN, {
              parentMessageId: parentIdOf(thread),
              channelId: getShortChannelUrl(channel?.url),
            })
          }
        />
      )}
      onEndReached={() => void pages.loadMore()}
      ListFooterComponent={<FooterLoader show={pages.isLoadingMore} />}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: {
    flex: 1,
    borderTopWidth: 1,
    borderColor: KitColors.N100,
    backgroundColor: KitColors.N0,
  },
});
