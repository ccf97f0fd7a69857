/*
 * Turns chat users into participants: copies three fields, and asks the channel whether each user
 * is an operator.
 */
import type { ChatChannel, ChatUser } from '~/chatClient/ChatClient';

export interface LiveChatParticipant extends ChatUser {
  isOperator: boolean;
}

export const toParticipants = (users: ChatUser[], channel: ChatChannel): LiveChatParticipant[] =>
  users.map(({ userId, nickname, plainProfileUrl }) => ({
    userId,
    nickname,
    plainProfileUrl,
    isOperator: channel.isOperator(userId),
  }));
