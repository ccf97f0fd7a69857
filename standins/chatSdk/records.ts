import type { ChatMessage, ChatUser } from '~/chatClient/ChatClient';

/**
 * Users and messages are instances of classes, as in the SDK. Stores freeze plain objects, but leave
 * instances as they are.
 */
export class User implements ChatUser {
  userId = '';
  nickname = '';
  plainProfileUrl = '';

  constructor(fields: ChatUser) {
    Object.assign(this, fields);
  }
}

export class Message implements ChatMessage {
  messageId = 0;
  createdAt = 0;
  message = '';
  customType = '';
  sender: User;

  constructor(fields: Partial<ChatMessage> & { sender: ChatUser }) {
    Object.assign(this, fields);
    this.sender = new User(fields.sender);
  }

  isIdentical(other: ChatMessage) {
    return this.messageId === other.messageId;
  }
}
