import { randomUUID } from 'node:crypto';

import type { Fixtures } from '../fixtures.ts';
import { HttpError } from '../http/http-error.ts';
import { imageTemplate } from '../images/resource.ts';
import { addFestival } from './festival.ts';
import { addNeighbourhoods } from './neighbourhoods.ts';
import { addTeams } from './teams.ts';
import type { ChatUser } from './world.ts';

export const urlPrefix = 'sendbird_group_channel_';

/** A group or a direct conversation: a record in `fixtures/group-channels.json`. */
export interface GroupChannel {
  /** The channel's address at the chat service. */
  id: string;
  app_key: string;
  created_at?: string;
  custom_type: 'group' | 'direct';
  name: string;
  description?: string;
  /** The id of an image, or an address. */
  cover?: string;
  is_public?: boolean;
  enrollment_type?: string;
  /** The id of the group that the channel belongs to. */
  resource_uuid?: string;
  members: Member[];
}

interface Member {
  /** The id of the user. */
  user: string;
  role?: 'operator' | 'member';
  is_hidden?: boolean;
  push?: string;
  read_at?: string;
}

/** A record in `fixtures/group-messages.json`. Without a user, the message is the service's own. */
export interface GroupMessage {
  id: number;
  channel: string;
  user?: string;
  at: string;
  updated_at?: string;
  text: string;
  custom_type?: string;
  /** The data of the app, as an object or as its JSON. */
  data?: object | string;
  /** The id of the message that this one replies to. */
  parent?: number;
  /** The ids of users, by the key of the reaction. */
  reactions?: Record<string, string[]>;
  mentions?: string[];
  file?: { url: string; name: string; type: string };
  /** The id that the sender's client gave to the request. */
  req_id?: string;
  /** The ids of users who never see the message, as they or the sender had blocked the other one. */
  hidden_from?: string[];
}

export interface Invite {
  id: string;
  app_key: string;
  chat_client_channel_id: string;
  message_type: string;
  message_endpoint: string;
  created_at: string;
  accepted_at?: string;
  /** After this time nobody can accept the invitation. */
  expires_at?: string;
}

/** Something that another user has done. `event` is the name of the SDK's listener for it. */
type GroupEvent = { event: `on${string}`; [detail: string]: unknown };

/** Sends an event to the clients of a user, but not through the connection that caused it. */
type Notify = (user: string, event: object, exceptConnection?: string) => void;

/** Called with each new message, for push notifications and for people who answer. */
type OnMessage = (channel: GroupChannel, message: GroupMessage, isFromClient: boolean) => void;

/** The conversations of the people in the fixtures. */
export class Groups {
  readonly #data: Fixtures;
  readonly #notify: Notify;
  readonly #onMessage: OnMessage;
  /** The id of a deleted message is never given again. */
  #lastId = 0;
  /** Who is typing, by the channel's id. */
  #typing = new Map<string, Set<string>>();

  constructor(data: Fixtures, notify: Notify, onMessage: OnMessage) {
    this.#data = data;
    this.#notify = notify;
    this.#onMessage = onMessage;
    addTeams(data);
    addNeighbourhoods(data);
    addFestival(data);
    const now = new Date().toISOString();
    for (const member of this.channels.flatMap(({ members }) => members)) member.read_at ??= now;
  }

  get channels() {
    return this.#data.list<GroupChannel>('group-channels');
  }

  get #messages() {
    return this.#data.list<GroupMessage>('group-messages');
  }

  find = (id: string) => this.#data.find<GroupChannel>('group-channels', id);

  /** The channel, if the user may read it. */
  channelFor(id: string, user: string): GroupChannel {
    const channel = this.find(id);
    if (!channel.is_public && !memberOf(channel, user))
      throw new HttpError(403, 'The user is not a member of the channel.');
    return channel;
  }

  /** The user's channels, the one with the latest message first. */
  channelsOf = (user: string) => {
    const lastTime = ({ id, created_at = '' }: GroupChannel) =>
      Date.parse(this.messagesFor(id, user).at(-1)?.at ?? created_at) || 0;
    return this.channels
      .filter(channel => isShown(memberOf(channel, user)))
      .toSorted((a, b) => lastTime(b) - lastTime(a));
  };

  /** Oldest first. */
  messagesOf = (channel: string) =>
    this.#messages
      .filter(message => message.channel === channel)
      .toSorted((a, b) => Date.parse(a.at) - Date.parse(b.at) || a.id - b.id);

  /** The messages that a user may see. */
  messagesFor = (channel: string, user: string) =>
    this.messagesOf(channel).filter(message => isVisible(message, user));

  #isBlocked(user: string, other: string) {
    const blockedBy = (id: string) => this.#data.find<ChatUser>('chat-users', id).blocked ?? [];
    return blockedBy(user).includes(other) || blockedBy(other).includes(user);
  }

  findMessage(channel: string, id: number): GroupMessage {
    const message = this.#messages.find(one => one.channel === channel && one.id === id);
    if (!message) throw new HttpError(404, `There is no message ${id}.`);
    return message;
  }

  // Resources, as the SDK gets them

  userResource = (id: string) => {
    const { nickname, picture } = this.#data.find<ChatUser>('chat-users', id);
    const profileUrl = picture ? imageTemplate(picture) : '';
    return { userId: id, nickname, profileUrl, plainProfileUrl: profileUrl };
  };

  /** The channel as one user sees it. */
  channelResource(channel: GroupChannel, user: string) {
    const messages = this.messagesFor(channel.id, user);
    const { blocked = [] } = this.#data.find<ChatUser>('chat-users', user);
    const me = memberOf(channel, user);
    const readAt = Date.parse(me?.read_at ?? '') || 0;
    const isUnread = (message: GroupMessage) =>
      message.user !== user && Date.parse(message.at) > readAt;
    const last = messages.at(-1);
    return {
      url: channel.id,
      name: channel.name,
      createdAt: Date.parse(channel.created_at ?? '') || 0,
      coverUrl: coverOf(channel),
      customType: channel.custom_type,
      data: JSON.stringify({ description: channel.description ?? '' }),
      isPublic: Boolean(channel.is_public),
      isHidden: Boolean(me?.is_hidden),
      memberCount: channel.members.length,
      members: channel.members.map(({ user: id, role = 'none' }) => ({
        ...this.userResource(id),
        role,
        isBlockedByMe: blocked.includes(id),
      })),
      unreadMessageCount: me ? messages.filter(isUnread).length : 0,
      myLastRead: readAt,
      myRole: me?.role ?? 'none',
      myMemberState: me ? 'joined' : 'none',
      myPushTriggerOption: me?.push ?? 'default',
      lastMessage: last ? this.messageResource(last, user) : null,
      typing: [...(this.#typing.get(channel.id) ?? [])]
        .filter(id => !this.#isBlocked(id, user))
        .map(id => this.userResource(id)),
    };
  }

  /** The message as one user sees it. */
  messageResource = (message: GroupMessage, viewer: string) => {
    const { id, channel, user, at, updated_at, custom_type = 'text', data = {}, file } = message;
    const { text, parent = 0, reactions = {}, mentions = [], req_id = '' } = message;
    return {
      messageId: id,
      reqId: req_id,
      messageType: file ? 'file' : user ? 'user' : 'admin',
      channelUrl: channel,
      parentMessageId: parent,
      createdAt: Date.parse(at),
      updatedAt: updated_at ? Date.parse(updated_at) : 0,
      message: text,
      customType: user ? custom_type : '',
      data: typeof data === 'string' ? data : JSON.stringify(data),
      sender: user && this.userResource(user),
      mentionedUserIds: mentions,
      mentionedUsers: mentions.map(one => this.userResource(one)),
      reactions: Object.entries(reactions).flatMap(([key, userIds]) =>
        userIds.length ? [{ key, userIds }] : [],
      ),
      threadInfo: this.#threadInfo(message, viewer),
      ...file,
    };
  };

  #threadInfo({ id, channel }: GroupMessage, viewer: string) {
    const replies = this.messagesFor(channel, viewer).filter(({ parent }) => parent === id);
    if (!replies.length) return null;
    const writers = [...new Set(replies.flatMap(({ user }) => user ?? []))];
    return {
      replyCount: replies.length,
      lastRepliedAt: Date.parse(replies.at(-1)!.at),
      mostRepliedUsers: writers.slice(0, 5).map(user => this.userResource(user)),
    };
  }

  // What people do

  write(message: Omit<GroupMessage, 'id' | 'at'>, connection?: string) {
    const channel = this.find(message.channel);
    const parent = message.parent && this.findMessage(channel.id, message.parent);
    const id = Math.max(this.#lastId, ...this.#messages.map(other => other.id)) + 1;
    this.#lastId = id;
    const { user: sender } = message;
    const users = channel.members.map(member => member.user);
    const written = {
      id,
      at: new Date().toISOString(),
      ...message,
      hidden_from: users.filter(user => sender && this.#isBlocked(user, sender)),
    };
    this.#messages.push(written);
    for (const member of channel.members)
      if (isVisible(written, member.user)) member.is_hidden = false;
    if (sender) this.setTyping(channel.id, sender, false);
    this.#announceMessage(written, 'onMessageReceived', connection);
    if (parent) {
      this.announce(channel, user => {
        const info = { targetMessageId: parent.id, threadInfo: this.#threadInfo(parent, user) };
        return isVisible(written, user) && { event: 'onThreadInfoUpdated', info };
      });
    }
    this.#onMessage(channel, written, Boolean(connection));
    return this.messageResource(written, sender ?? '');
  }

  edit(channel: string, id: number, changes: Partial<GroupMessage>, connection?: string) {
    const message = this.findMessage(channel, id);
    Object.assign(message, changes, { updated_at: new Date().toISOString() });
    this.#announceMessage(message, 'onMessageUpdated', connection);
    return this.messageResource(message, message.user ?? '');
  }

  #announceMessage(message: GroupMessage, event: GroupEvent['event'], connection?: string) {
    const eventFor = (user: string) =>
      isVisible(message, user) && { event, message: this.messageResource(message, user) };
    this.announce(this.find(message.channel), eventFor, connection);
  }

  deleteMessage(channel: string, id: number): void {
    this.#messages.splice(this.#messages.indexOf(this.findMessage(channel, id)), 1);
    this.announce(this.find(channel), { event: 'onMessageDeleted', messageId: id });
  }

  /** The user's own client gets the event too. */
  react(channel: string, id: number, user: string, key: string, isAdded: boolean) {
    const message = this.findMessage(channel, id);
    const users = (message.reactions?.[key] ?? []).filter(other => other !== user);
    if (isAdded) users.push(user);
    message.reactions = { ...message.reactions, [key]: users };
    const operation = isAdded ? 'add' : 'delete';
    const reaction = { messageId: id, userId: user, key, operation, updatedAt: Date.now() };
    this.announce(this.find(channel), { event: 'onReactionUpdated', reaction });
    return reaction;
  }

  setTyping(id: string, user: string, isTyping: boolean): void {
    const typing = this.#typing.get(id) ?? new Set();
    if (typing.has(user) === isTyping) return;
    if (isTyping) typing.add(user);
    else typing.delete(user);
    this.#typing.set(id, typing);
    this.announce(this.find(id), { event: 'onTypingStatusUpdated' });
  }

  /** What only concerns the user: reading, hiding, notifications. */
  changeMember(id: string, user: string, changes: Partial<Member>): void {
    const member = memberOf(this.find(id), user);
    if (!member) throw new HttpError(403, 'The user is not a member of the channel.');
    Object.assign(member, changes);
  }

  // What the platform's service does

  create(channel: Omit<GroupChannel, 'id'>): GroupChannel {
    const names = (members: Member[]) => JSON.stringify(members.map(({ user }) => user).toSorted());
    const isSame = (other: GroupChannel) =>
      other.custom_type === 'direct' && names(other.members) === names(channel.members);
    const existing = channel.custom_type === 'direct' && this.channels.find(isSame);
    if (existing) return existing;
    const now = new Date().toISOString();
    const added = { id: urlPrefix + randomUUID(), created_at: now, ...channel };
    this.channels.push(added);
    this.announce(added, { event: 'onUserReceivedInvitation' });
    return added;
  }

  change(id: string, changes: Partial<GroupChannel>): GroupChannel {
    const channel = Object.assign(this.find(id), changes);
    this.announce(channel, { event: 'onChannelChanged' });
    return channel;
  }

  delete(id: string): void {
    const channel = this.find(id);
    this.channels.splice(this.channels.indexOf(channel), 1);
    for (const { user } of channel.members)
      this.#notify(user, { event: 'onChannelDeleted', url: id });
  }

  addMember(id: string, member: Member): void {
    const channel = this.find(id);
    if (memberOf(channel, member.user)) throw new HttpError(409, 'Already a member.');
    channel.members.push(member);
    this.#notify(member.user, this.#eventFor(member.user, channel, 'onUserReceivedInvitation'));
    this.announce(channel, { event: 'onChannelChanged' });
  }

  removeMember(id: string, user: string): void {
    const channel = this.find(id);
    const left = { event: 'onUserLeft', user: this.userResource(user) } as const;
    this.announce(channel, left);
    channel.members = channel.members.filter(member => member.user !== user);
    this.announce(channel, { event: 'onChannelChanged' });
  }

  /** Sends an event to all members. It can differ between them, and false sends nothing. */
  announce(
    channel: GroupChannel,
    event: GroupEvent | ((user: string) => GroupEvent | false),
    exceptConnection?: string,
  ) {
    for (const { user } of channel.members) {
      const own = typeof event === 'function' ? event(user) : event;
      if (!own) continue;
      const { event: name, ...details } = own;
      const personal = this.#eventFor(user, channel, name);
      this.#notify(user, { ...personal, ...details }, exceptConnection);
    }
  }

  #eventFor = (user: string, channel: GroupChannel, event: string) => ({
    event,
    group: this.channelResource(channel, user),
  });
}

export const isVisible = ({ hidden_from = [] }: GroupMessage, user: string) =>
  !hidden_from.includes(user);

const isShown = (member?: Member) => Boolean(member && !member.is_hidden);

export const memberOf = ({ members }: GroupChannel, id: string) =>
  members.find(({ user }) => user === id);

const coverOf = ({ cover = '' }: GroupChannel) =>
  !cover || cover.includes(':') || cover.startsWith('{') ? cover : imageTemplate(cover);
