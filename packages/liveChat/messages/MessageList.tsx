import type { ChatMessage } from '~/chatClient/ChatClient';
import { KitList } from '~/kit/lists/KitList';

import { LiveChatMessage } from './LiveChatMessage';

export interface MessageListProps {
  /** Newest first. */
  messages: ChatMessage[];
  /** Called when the user comes close to the oldest message. */
  onEndReached(): void;
}

/** The messages, with the newest one at the bottom. */
export const MessageList = ({ messages, onEndReached }: MessageListProps) => (
  <KitList
    inverted
    data={messages}
    keyExtractor={({ messageId }) => String(messageId)}
    renderItem={({ item }) => <Row message={item} />}
    initialNumToRender={40}
    onEndReached={onEndReached}
    onEndReachedThreshold={0.3}
    animationEnabled={false}
    keyboardDismissMode="interactive"
    keyboardShouldPersistTaps="handled"
  />
);

/** Each new message changes the index of all others. This component keeps them from re-rendering. */
const Row = ({ message }: { message: ChatMessage }) => <LiveChatMessage message={message} />;
