import type { ChatMessage } from '~/chatClient/ChatClient';
import type { GroupMember, GroupUser } from '~/chatClient/GroupChannel';

/**
 * Users and messages are instances of classes, as in the SDK. Stores freeze plain objects, but leave
 * instances as they are.
 */
export class User implements GroupUser {
  userId = '';
  nickname = '';
  plainProfileUrl = '';
  profileUrl = '';

  constructor(fields: Partial<GroupUser>) {
    Object.assign(this, fields);
  }
}

export class Message implements ChatMessage {
  messageId = 0;
  reqId = '';
  createdAt = 0;
  message = '';
  customType = '';
  sender: User;

  constructor(fields: Partial<ChatMessage> & { sender: Partial<GroupUser> }) {
    Object.assign(this, fields);
    this.sender = new User(fields.sender);
  }

  isIdentical(other: ChatMessage) {
    return this.messageId === other.messageId;
  }
}

export class Member extends User implements GroupMember {
  role: GroupMember['role'] = 'none';
  isBlockedByMe = false;

  constructor(fields: Partial<GroupMember>) {
    super(fields);
    Object.assign(this, fields);
  }
}
