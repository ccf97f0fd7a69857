import type { GroupMessage } from '~/chatClient/GroupChannel';
import { getShortChannelUrl } from '~/chatCore/channelText';
import { readMessageData } from '~/chatCore/sdk/messageData';

import { chatConstants } from '../../chatConstants';
import { useChatNavigation } from '../../navigation/useChatNavigation';

/**
 * Returns a function that opens the thread of a message. A reply that was also sent to the channel leads
 * to the thread from which it came.
 */
export function useOpenThread() {
  const chat = useChatNavigation();
  return (message: GroupMessage) => {
    const { replyId, sentToChannel, inChannel } = readMessageData(message);
    const isCopyOfReply = replyId && sentToChannel && inChannel;
    chat.open(chatConstants.CHAT_THREAD_SCREEN, {
      parentMessageId: isCopyOfReply ? replyId : message.messageId,
      channelId: getShortChannelUrl(message.channelUrl),
    });
  };
}
