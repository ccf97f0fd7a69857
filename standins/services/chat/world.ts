import { randomUUID } from 'node:crypto';
import type { ServerResponse } from 'node:http';

import type { Message } from '../control/messages.ts';
import type { Fixtures } from '../fixtures.ts';
import { HttpError } from '../http/http-error.ts';
import { accompany, answerInGroup } from './companion.ts';
import { Groups } from './groups.ts';
import { pushToPhones } from './push.ts';

/** The path of the stream of events that each connected client reads. */
export const chatStreamPath = '/chat-client/stream';

/** Somebody who can write in chats: a record in `fixtures/chat-users.json`. */
export interface ChatUser {
  id: string;
  nickname: string;
  /** The id of an image. */
  picture?: string;
  /** The ids of users. */
  blocked?: string[];
  snooze?: { isSnoozeOn: boolean; startTs?: number; endTs?: number };
  /** The devices that get push notifications. */
  push_tokens?: string[];
}

/** An open channel: a record in `fixtures/chat-channels.json`. */
export interface ChatChannel {
  /** The channel's address at the chat service. */
  id: string;
  /** The platform's id of the channel. */
  uuid: string;
  app_key: string;
  /** The ids of users, here and below. */
  operators: string[];
  /** Those who are in the chat now, newest first. */
  participants: string[];
  bans: { user: string; until: string }[];
}

/** A record in `fixtures/chat-messages.json`, oldest first. */
export interface ChatMessage {
  id: number;
  channel: string;
  user: string;
  at: string;
  text: string;
  custom_type?: string;
  /** The id that the sender's client gave to the message. */
  req_id?: string;
}

interface Connection {
  id: string;
  user: string;
  response: ServerResponse;
  /** Replaces `{origin}` in the events. */
  origin: string;
  /** The channels that were entered through this connection. */
  channels: Set<string>;
}

/** The chats, and everybody who is connected to them. The fixtures hold users, channels and messages. */
export class ChatWorld {
  readonly data: Fixtures;
  /** Group channels and direct conversations. All other methods are for open channels. */
  readonly groups: Groups;
  #connections = new Set<Connection>();

  constructor(data: Fixtures, sendMessage: (message: Message) => void) {
    this.data = data;
    this.groups = new Groups(data, this.#notify, (channel, message, isFromClient) => {
      pushToPhones(this, channel, message, sendMessage);
      if (isFromClient) answerInGroup(this, channel, message);
    });
  }

  #notify = (user: string, event: object, exceptConnection?: string) => {
    for (const connection of this.#connections)
      if (connection.user === user && connection.id !== exceptConnection) send(connection, event);
  };

  /** Sends the events of this user's channels as lines of JSON, until the connection closes. */
  connect(user: string, response: ServerResponse, origin: string): void {
    const id = randomUUID();
    const connection: Connection = { id, user, response, origin, channels: new Set() };
    this.#connections.add(connection);
    response.once('close', () => {
      this.#connections.delete(connection);
      for (const channel of connection.channels) this.exit(channel, user);
    });
    send(connection, { type: 'connected', connection: id, user: this.userOf(user) });
  }

  isConnected = (user: string) => [...this.#connections].some(other => other.user === user);

  disconnectAll(): void {
    for (const { response } of this.#connections) response.end();
  }

  /** Makes the clients of a user ask for a new session token. */
  endSession(user: string): void {
    for (const connection of this.#connections)
      if (connection.user === user) send(connection, { type: 'session-expired' });
  }

  channelOf = (id: string) => this.data.find<ChatChannel>('chat-channels', id);

  userOf = (id: string) => this.groups.userResource(id);

  channelResource(id: string) {
    const { operators, participants } = this.channelOf(id);
    return { url: id, operators, participantCount: participants.length };
  }

  messageResource = ({ id, user, at, text, custom_type = 'text', req_id }: ChatMessage) => ({
    messageId: id,
    reqId: req_id,
    createdAt: Date.parse(at),
    message: text,
    customType: custom_type,
    sender: this.userOf(user),
  });

  messagesOf = (channel: string) =>
    this.data.list<ChatMessage>('chat-messages').filter(message => message.channel === channel);

  enter(id: string, user: string, connectionId?: string): void {
    const channel = this.channelOf(id);
    const isBanned = channel.bans.some(
      ban => ban.user === user && Date.parse(ban.until) > Date.now(),
    );
    if (isBanned) throw new HttpError(403, 'User is banned.');
    this.#connection(connectionId)?.channels.add(id);
    if (channel.participants.includes(user)) return;
    channel.participants.unshift(user);
    this.#announce(id, { type: 'entered', user: this.userOf(user) });
    if (connectionId) accompany(this, id, user, 'entered');
  }

  exit(id: string, user: string, connectionId?: string): void {
    this.#connection(connectionId)?.channels.delete(id);
    const isStillThere = [...this.#connections].some(
      other => other.user === user && other.channels.has(id),
    );
    if (isStillThere || !this.#leave(id, user)) return;
    this.#announce(id, { type: 'exited', user: this.userOf(user) });
  }

  #leave(id: string, user: string): boolean {
    const { participants } = this.channelOf(id);
    const index = participants.indexOf(user);
    if (index >= 0) participants.splice(index, 1);
    return index >= 0;
  }

  /** The sender's own client gets the message in the response, and no event. */
  write(
    id: string,
    user: string,
    text: string,
    { customType, connectionId, reqId }: Record<string, string | undefined> = {},
  ) {
    const messages = this.data.list<ChatMessage>('chat-messages');
    const message: ChatMessage = {
      id: Math.max(0, ...messages.map(other => other.id)) + 1,
      channel: id,
      user,
      at: new Date().toISOString(),
      text,
      custom_type: customType,
      req_id: reqId,
    };
    messages.push(message);
    const resource = this.messageResource(message);
    this.#announce(id, { type: 'message', message: resource }, connectionId);
    if (connectionId) accompany(this, id, user, 'wrote');
    return resource;
  }

  deleteMessage(id: string, messageId: number): void {
    const messages = this.data.list<ChatMessage>('chat-messages');
    const index = messages.findIndex(message => message.id === messageId);
    if (index < 0) throw new HttpError(404, `There is no message ${messageId}.`);
    messages.splice(index, 1);
    this.#announce(id, { type: 'deleted', messageId });
  }

  ban(id: string, user: string, seconds: number): void {
    const until = new Date(Date.now() + seconds * 1000).toISOString();
    this.channelOf(id).bans.push({ user, until });
    this.#leave(id, user);
    this.#announce(id, { type: 'banned', user: this.userOf(user) });
    for (const { channels, user: other } of this.#connections)
      if (other === user) channels.delete(id);
  }

  #connection = (id?: string) => [...this.#connections].find(other => other.id === id);

  #announce(channel: string, event: object, exceptConnection?: string): void {
    for (const connection of this.#connections) {
      if (!connection.channels.has(channel) || connection.id === exceptConnection) continue;
      send(connection, { ...event, channel: this.channelResource(channel) });
    }
  }
}

const send = ({ response, origin }: Connection, event: object) =>
  response.write(`${JSON.stringify(event).replaceAll('{origin}', origin)}\n`);
