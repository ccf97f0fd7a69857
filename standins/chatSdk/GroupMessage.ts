/*
 * Represents one message of a group conversation, whether it comes from the service or is still
 * unsent. The constructor lays the given fields over the defaults and turns the sender and the
 * reactions into objects of their own classes. Reaction events then change the message in place,
 * while replies are loaded through the `request` that the channel passed in.
 */
import type { GroupMessage as Type, ReactionEvent } from '~/chatClient/GroupChannel';

import { User } from './records';
import type { ChannelRequest } from './world';

class Reaction {
  key = '';
  userIds: string[] = [];

  /**
   * Takes over the given `userIds` array without copying it, so later reaction events change that
   * same array.
   */
  constructor(fields: Partial<Reaction>) {
    Object.assign(this, fields);
  }
}

export class GroupMessage implements Type {
  /**
   * Stays 0 until the service has given the message an id.
   */
  messageId = 0;
  messageType: 'user' | 'file' | 'admin' = 'user';
  reqId = '';
  parentMessageId = 0;
  channelUrl = '';
  customType = '';
  message = '';
  data = '';
  createdAt = 0;
  updatedAt = 0;
  mentionedUserIds: string[] = [];
  mentionedUsers: User[] = [];
  threadInfo: Type['threadInfo'] = null;
  sendingStatus: Type['sendingStatus'] = 'succeeded';
  sender?: User;
  reactions: Reaction[];

  constructor(
    fields: Partial<Type & Pick<GroupMessage, 'messageType'>>,
    private readonly request: ChannelRequest,
  ) {
    // Copies the plain sender and reactions, too, so the two lines below must come after it to
    // replace them.
    Object.assign(this, fields);
    if (fields.sender) this.sender = new User(fields.sender);
    this.reactions = (fields.reactions ?? []).map(reaction => new Reaction(reaction));
  }

  isUserMessage() {
    return this.messageType === 'user';
  }

  isFileMessage() {
    return this.messageType === 'file';
  }

  isAdminMessage() {
    return this.messageType === 'admin';
  }

  /**
   * Ids decide only if both messages have one. A pending message with the id 0 is compared with
   * its sent version by `reqId`.
   */
  isIdentical(other: GroupMessage) {
    return this.messageId && other.messageId
      ? this.messageId === other.messageId
      : this.reqId === other.reqId;
  }

  /** Changes the message in place. */
  applyReactionEvent({ key, userId, operation }: ReactionEvent & { operation?: string | null }) {
    // Applying the same event twice has no further effect: a user is added only if absent and
    // removed only if present. An operation other than "add" removes.
    const reaction = this.reactions.find(other => other.key === key);
    const isKnown = reaction?.userIds.includes(userId);
    if (operation === 'add') {
      if (!reaction) this.reactions.push(new Reaction({ key, userIds: [userId] }));
      else if (!isKnown) reaction.userIds.push(userId);
    } else if (reaction && isKnown) {
      reaction.userIds.splice(reaction.userIds.indexOf(userId), 1);
      // A reaction without users is dropped, so none stays in the list with a count of zero.
      if (!reaction.userIds.length) this.reactions.splice(this.reactions.indexOf(reaction), 1);
    }
  }

  async getThreadedMessagesByTimestamp(
    time: number,
    { nextResultSize, isInclusive }: { nextResultSize: number; isInclusive?: boolean },
  ) {
    // The service's `after` is taken to include the time itself, so an exclusive search from 1000
    // asks for 1001.
    const after = isInclusive ? time : time + 1;
    const path = `/messages?parent=${this.messageId}&after=${after}&limit=${nextResultSize}`;
    const { items } = await this.request('GET', path);
    return {
      parentMessage: this,
      threadedMessages: items.map((item: Type) => new GroupMessage(item, this.request)),
    };
  }
}
