import type { ChatMessage } from './ChatClient';

/** The index at which to insert a message, in a list with the newest first. */
export function findMessageIndex(
  message: Pick<ChatMessage, 'createdAt'>,
  messages: readonly Pick<ChatMessage, 'createdAt'>[],
) {
  const index = messages.findIndex(({ createdAt }) => createdAt < message.createdAt);
  return index < 0 ? messages.length : index;
}

/** The index of the same message, or -1. A message that is being sent equals its sent form. */
export const getMessageIndex = <Message extends Pick<ChatMessage, 'isIdentical'>>(
  message: Message,
  messages: readonly Message[],
) => messages.findIndex(other => other.isIdentical(message as unknown as ChatMessage));

/** Inserts messages by their time, or replaces them if they are already there. Mutates `list`. */
export function insertTextMessage<Message extends Pick<ChatMessage, 'createdAt' | 'isIdentical'>>(
  messages: readonly Message[],
  list: Message[],
) {
  for (const message of messages) {
    const index = getMessageIndex(message, list);
    if (index < 0) {
      list.splice(findMessageIndex(message, list), 0, message);
      continue;
    }
    list[index] = message;
    // the list can have a message twice: as it is being sent, and as a later page has it
    for (let at = list.length - 1; at > index; at--) {
      if (message.isIdentical(list[at] as unknown as ChatMessage)) list.splice(at, 1);
    }
  }
  return list;
}
