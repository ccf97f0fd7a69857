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
