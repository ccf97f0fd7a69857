/*
 * Shows one conversation or thread, with its rows, its scroll state and the field to write in.
 * `ChatScreen` turns the route into a URL and mounts a `ConversationView` for it, which loads the
 * messages, converts them to rows and gives each `Row` its handlers through a context. The scroll
 * position flows back from the list into `useConversation`, and messages being sent make the list
 * scroll to its end.
 */
import { useIsFocused } from '@react-navigation/native';
import { type RefObject, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { MessageList } from '~/chatClient/messages/MessageList';
import type { MessageListHandle } from '~/chatClient/messages/MessageListProps';
import { getFullChannelUrl } from '~/chatCore/channelText';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { OpenInAppModal } from '~/chatCore/OpenInAppModal';
import { userTypingSelector } from '~/chatCore/store/chatSelectors';
import { rowKeyOf } from '~/chatCore/store/messageActions';
import { useChannelName } from '~/chatCore/useChannelName';
import { FadeIn } from '~/kit/animation/FadeIn';
import { PlatformKeyboardSpacer } from '~/kit/forms/PlatformKeyboardSpacer';
import { KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { type MessageActions, useMessageActions } from '../actions/useMessageActions';
import { ConversationStatus } from '../ConversationStatus';
import { useCloseWhenDeleted } from '../navigation/useCloseWhenDeleted';
import { ChatContext } from './ChatContext';
import { type ChatRow, toChatRows } from './chatRows';
import { ConversationInput } from './composer/ConversationInput';
import { DaySeparator, NewSeparator, ReplySeparator } from './DaySeparator';
import { Message } from './rows/Message';
import { farOffset, ScrollButtons } from './ScrollButtons';
import { type Conversation, useConversation } from './useConversation';

/** From this distance on, the newest message isn't on the screen with all of its text. In points. */
const lastLine = 20;

/** The messages of a channel, or of one thread in it, and the field to write there. */
export function ChatScreen() {
  const { channelId, parentMessageId } = useRouteParams<{
    channelId: string;
    parentMessageId: number;
  }>();
  if (!channelId) return null;
  const url = getFullChannelUrl(channelId);
  // another conversation begins anew, without what was selected or edited in the last one
  return (
    <ConversationView
      key={`${url}/${parentMessageId}`}
      url={url}
      parentMessageId={parentMessageId}
    />
  );
}

function ConversationView({ url, parentMessageId }: Conversation) {
  // A missing or zero `parentMessageId` means the whole conversation.
  const isThread = Boolean(parentMessageId);
  // Starts as true because the list opens at the newest message. A thread gets no scroll handler,
  // so there it stays true.
  const [isAtNewest, setAtNewest] = useState(true);
  const conversation = useConversation({ url, parentMessageId }, isAtNewest);
  const { channel, messages, status, newSince, hasOlder } = conversation;
  const actions = useMessageActions({
    channel: channel ?? null,
    place: isThread ? 'thread' : 'conversation',
  });
  // Null while the status page stands in for the list, which is why calls on it use `?.`.
  const list = useRef<MessageListHandle>(null);
  const [isFar, setFar] = useState(false);
  const label = useChannelName(channel ?? null) ?? '';
  useCloseWhenDeleted(url);
  useScrollToSent(list, messages);

  // Only an empty list gives way to the status page: messages that are already loaded stay visible
  // when the status changes. The return stands below all hooks of this component, because their
  // order must not depend on it.
  if (!messages.length && status !== 'ready')
    return <ConversationStatus status={status} onRetry={conversation.retry} />;

  const rows = toChatRows(messages, { isThread, newSince, isComplete: !hasOlder });
  // Leaves out the first message of the thread: four rows make three replies. It is passed on only
  // to that first row, and at 0 no separator is drawn.
  const replyCount = rows.length - 1;
  const scrollToEnd = () => list.current?.scrollToEnd();
  // Has two separate limits: `farOffset` for the scroll buttons, and `lastLine` for being at the
  // newest message. A distance of 19 still counts as there, 20 doesn't.
  function followScroll(distance: number) {
    setFar(distance > farOffset);
    setAtNewest(distance < lastLine);
  }
  const { rowHandlers, onReport, onBlock } = actions;
  // A thread starts at its top, follows new messages once it is ready, and neither loads older
  // ones at the end nor reports scrolling. The field to write needs a loaded channel in which the
  // user has some member state other than `none`.
  return (
    <View style={styles.screen}>
      <View style={styles.messages}>
        <MessageList
          ref={list}
          messages={rows}
          keyOf={({ message }) => rowKeyOf(message)}
          renderMessage={row => (
            <Row
              {...row}
              rowHandlers={rowHandlers}
              onReport={onReport}
              onBlock={onBlock}
              replyCount={isThread && row.message.messageId === parentMessageId ? replyCount : 0}
            />
          )}
          label={label}
          footer={<Typing />}
          startsAtTop={isThread}
          followsNew={isThread && status === 'ready'}
          onEndReached={isThread ? undefined : () => void conversation.loadOlder()}
          onScroll={isThread ? undefined : followScroll}
        />
        <View style={styles.scrollButton}>
          <ScrollButtons isFar={isFar} scrollToEnd={scrollToEnd} />
        </View>
      </View>
      {channel && channel.myMemberState !== 'none' && (
        <ConversationInput
          {...actions}
          channel={channel}
          parentMessageId={parentMessageId}
          onWrite={action => {
            // While someone only types in a conversation the list stays put, as they may be
            // reading older messages. The timeout lets the current update finish before the
            // scroll.
            if (isThread || action === 'sent') setTimeout(scrollToEnd); // the field may grow or shrink
          }}
        />
      )}
      <PlatformKeyboardSpacer />
      {actions.overlays}
      <OpenInAppModal channelName={label} />
    </View>
  );
}

/**
 * Shows people what they send, also from a popup beside the conversation. If they send it from a page that
 * covers the conversation, they see it when they return.
 */
function useScrollToSent(list: RefObject<MessageListHandle | null>, messages: GroupMessage[]) {
  const isFocused = useIsFocused();
  // A message has no `messageId` until it is sent, so this counts those under way.
  const sending = messages.filter(({ messageId }) => !messageId).length;
  const lastSending = useRef(0);
  // Keeps the wish to scroll until the screen has focus. Refs serve here because neither value
  // affects what is rendered.
  const hasSent = useRef(false);
  useEffect(() => {
    // Only a rise counts: from 0 to 1 the list scrolls, and from 1 back to 0, when the message has
    // its id, it doesn't.
    if (sending > lastSending.current) hasSent.current = true;
    lastSending.current = sending;
    // `isFocused` is a dependency of the effect, so a return to the screen runs it again. Several
    // messages sent meanwhile cause one scroll, as the flag is cleared first.
    if (!isFocused || !hasSent.current) return;
    hasSent.current = false;
    list.current?.scrollToEnd();
  }, [list, sending, isFocused]);
}

interface RowProps extends ChatRow, Pick<MessageActions, 'rowHandlers' | 'onReport' | 'onBlock'> {
  /** For the first message of a thread. */
  replyCount: number;
}

/**
 * At most one separator stands above a message: where a day starts, `DaySeparator` carries the
 * mark for new messages itself. The context is filled per row, so `Message` and what it contains
 * get handlers already bound to this message.
 */
const Row = ({
  message,
  startsDay,
  isNew,
  repliedMessage,
  answeredPrayer,
  rowHandlers,
  onReport,
  onBlock,
  replyCount,
}: RowProps) => (
  <>
    {startsDay && <DaySeparator date={message.createdAt} newMessage={isNew} />}
    {isNew && !startsDay && <NewSeparator />}
    <ChatContext value={{ ...rowHandlers(message), repliedMessage, answeredPrayer }}>
      <Message message={message} onReport={onReport} onBlock={onBlock} />
    </ChatContext>
    {replyCount > 0 && <ReplySeparator replyCount={replyCount} />}
  </>
);

/** Says who else is typing. */
function Typing() {
  // Subscribed here rather than in `ConversationView`, so a change of this text doesn't by itself
  // render the whole list again.
  const text = useSelector(userTypingSelector);
  return text ? (
    <FadeIn duration={250} style={styles.typing}>
      <KitText fontSize={12} fontWeight="500">
        {text}
      </KitText>
    </FadeIn>
  ) : null;
}

/**
 * The scroll button floats over the list and is placed within `messages`, so it stays above the
 * field however tall that grows.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    borderTopWidth: 1,
    borderColor: KitColors.N100,
    backgroundColor: KitColors.N0,
  },
  messages: { flex: 1 },
  scrollButton: { position: 'absolute', bottom: KitSpacing.l, alignSelf: 'center' },
  typing: { paddingVertical: KitSpacing.xs, paddingHorizontal: KitSpacing.l },
});
