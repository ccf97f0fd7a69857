/*
 * Chooses how a message is shown and puts its row together. Notices go to `Notice`; everything
 * else becomes a `FullRow` of picture, name, content, reactions and thread summary. The row works
 * out the sender once and hands it to both picture and name, which also share the open state of
 * one popup. Whether it stands in a thread comes from the route, and this decides about the note
 * on the channel and the summary.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupMessage, GroupUser } from '~/chatClient/GroupChannel';
import { ChannelType, MessageType } from '~/chatCore/messagingEnums';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { appTitleSelector, channelSelector } from '~/chatCore/store/chatSelectors';

import { IntroMemberWidget } from '../../group/create/IntroMemberWidget';
import { MessageContent } from '../bubbles/MessageContent';
import { ReactionList } from '../reactions/ReactionList';
import { Admin } from './Admin';
import { AlsoSentToChannel } from './AlsoSentToChannel';
import { Avatar } from './Avatar';
import { MessageWrapper } from './MessageWrapper';
import { senderOf } from './senderOf';
import { ThreadSummary } from './ThreadSummary';
import { useOpenThread } from './useOpenThread';
import { Username } from './Username';

export interface MessageProps {
  message?: GroupMessage;
  /** Called from the popup that a person's picture and name have in browsers. */
  onReport?(user: GroupUser): void;
  onBlock?(user: GroupUser): void;
  showReactions?: boolean;
  showThreads?: boolean;
  /** Shows how long ago the message was sent, instead of the time. */
  showDate?: boolean;
  /** The message is only a preview, and nothing in it can be pressed. */
  disabled?: boolean;
}

/**
 * Typed as plain strings so that `includes` accepts any `customType`, also one that is no
 * `MessageType`.
 */
const knownTypes: string[] = Object.values(MessageType);

/** One message in a list. `ChatContext` has the handlers for its presses. */
export function Message({ message, ...props }: MessageProps) {
  // No hook is called in this component, so it may return early; the hooks are in `FullRow` and
  // `Notice`.
  if (!message) return null;
  // An admin message can also carry real content: with one of the known types it gets a full row,
  // and only with another type is it a notice.
  if (message.isAdminMessage() && !knownTypes.includes(message.customType))
    return <Notice message={message.message} />;
  return <FullRow {...props} message={message} />;
}

/** A direct conversation has only one notice, at its beginning. It introduces the people. */
function Notice({ message }: { message: string }) {
  const channel = useSelector(channelSelector);
  // While no channel is in the store this is also true, and the text is shown as a plain notice.
  if (channel?.customType !== ChannelType.Direct) return <Admin message={message} />;
  return <IntroMemberWidget beginning members={channel.members} />;
}

function FullRow({
  message,
  onReport,
  onBlock,
  showReactions = true,
  showThreads = true,
  showDate = false,
  disabled = false,
}: MessageProps & { message: GroupMessage }) {
  const appTitle = useSelector(appTitleSelector);
  const isInThread = Boolean(useRouteParams<{ parentMessageId: number }>().parentMessageId);
  const openThread = useOpenThread();
  const [isPopupOpen, setPopupOpen] = useState(false);
  const sender = senderOf(message, appTitle);
  const person = { user: sender, disabled, onReport, onBlock };
  // `Boolean` turns a count of 0 into false; a bare 0 would be rendered by the `&&` below as a
  // child outside a text. Within a thread the summary is left out, as the thread is already open.
  const hasThread = showThreads && !isInThread && Boolean(message.threadInfo?.replyCount);
  return (
    <MessageWrapper disabled={disabled}>
      <Avatar user={sender} disabled={disabled} openPopup={() => setPopupOpen(true)} />
      <View style={styles.column}>
        <Username
          {...person}
          isPopupOpen={isPopupOpen}
          setPopupOpen={setPopupOpen}
          time={message.createdAt}
          isRelative={showDate}
        />
        <AlsoSentToChannel
          message={message}
          isInThread={isInThread}
          showDate={showDate}
          onReport={onReport}
          onBlock={onBlock}
        />
        <MessageContent message={message} disabled={disabled} />
        {showReactions && (
          <ReactionList
            message={message}
            prayerRequest={message.customType === MessageType.Prayer}
            disabled={disabled}
          />
        )}
        {hasThread && (
          <ThreadSummary
            message={message}
            onPress={() => openThread(message)}
            disabled={disabled}
          />
        )}
      </View>
    </MessageWrapper>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, minWidth: 0, alignItems: 'flex-start' },
});
