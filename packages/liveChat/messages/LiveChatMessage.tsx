/*
 * Renders a chat message as a row: the avatar, the sender's name and the time, then the text with
 * its links and a link preview. For operators, a long press hands the message to the live chat
 * context; others get a row without a handler.
 */
import { StyleSheet, View } from 'react-native';

import type { ChatMessage } from '~/chatClient/ChatClient';
import { KitLinkPreview } from '~/chatClient/KitLinkPreview';
import { LinkedText } from '~/chatClient/LinkedText';
import { MessagePressable } from '~/chatClient/messages/MessagePressable';
import { dateFormats, dateFormatter } from '~/kit/dates';
import { KitAvatar, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { useLiveChatContext } from '../LiveChatContext';

export { URL_REGEX } from '~/chatClient/messageLinks';

export function LiveChatMessage({ message }: { message: ChatMessage }) {
  // This comes before the early return because React needs the same hooks to run in each render.
  const { isOperator, onMessageSelect } = useLiveChatContext();
  if (!message.message) return null; // a file, which people can send only with other apps
  // A message can lack a sender. The name then stays empty, while the time and the text still
  // appear.
  return (
    <MessagePressable onLongPress={isOperator ? () => onMessageSelect(message) : undefined}>
      <KitAvatar
        imageUrl={message.sender?.plainProfileUrl}
        nickname={message.sender?.nickname}
        size={36}
      />
      <View style={styles.content}>
        <View style={styles.line}>
          <KitText bold color={KitColors.N900} numberOfLines={1} style={styles.name}>
            {message.sender?.nickname}
          </KitText>
          <KitText fontSize={12} color={KitColors.N500}>
            {dateFormatter(message.createdAt, dateFormats.time)}
          </KitText>
        </View>
        <LinkedText fontSize={16} color={KitColors.N900}>
          {message.message}
        </LinkedText>
        <KitLinkPreview url={message.message} />
      </View>
    </MessagePressable>
  );
}

/**
 * The name may shrink, so a long one is cut to make room for the time.
 */
const styles = StyleSheet.create({
  content: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: KitSpacing.s },
  name: { flexShrink: 1 },
});
