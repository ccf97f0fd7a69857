import type { GroupMessage } from '~/chatClient/GroupChannel';
import { readMessageData } from '~/chatCore/sdk/messageData';

/** A message in the list, with what its place in the list adds to it. */
export interface ChatRow {
  message: GroupMessage;
  /** For the first message of a day. */
  startsDay: boolean;
  /** For the first message of others that the user had not read. */
  isNew: boolean;
  repliedMessage?: GroupMessage;
  answeredPrayer?: GroupMessage;
}

interface Options {
  isThread: boolean;
  /** Messages after this time are new, in milliseconds. */
  newSince: number;
  /** Whether the first message of the conversation is loaded. */
  isComplete: boolean;
}

const dayOf = ({ createdAt }: GroupMessage) => new Date(createdAt).toDateString();

/**
 * Chooses the messages to show, the newest first. A reply belongs to its thread; if it was also sent
 * to the channel, there is a second message for that.
 */
export function toChatRows(
  messages: readonly GroupMessage[],
  { isThread, newSince, isComplete }: Options,
) {
  const find = (id?: number) =>
    id ? messages.find(({ messageId }) => messageId === id) : undefined;
  const shown = messages.filter(message => {
    const { sentToChannel, inChannel } = readMessageData(message);
    return isThread ? !(sentToChannel && inChannel) : !message.parentMessageId;
  });
  const firstNew = shown.findLast(
    ({ createdAt, isUser }) => !isThread && !isUser && createdAt > newSince,
  );
  return shown.map((message, index): ChatRow => {
    const older = shown[index + 1];
    const { replyId, answeredId } = readMessageData(message);
    return {
      message,
      startsDay: !isThread && (older ? dayOf(older) !== dayOf(message) : isComplete),
      isNew: message === firstNew && (Boolean(older) || isComplete),
      repliedMessage: find(replyId),
      answeredPrayer: find(answeredId),
    };
  });
}
