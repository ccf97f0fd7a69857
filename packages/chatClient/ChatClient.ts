import type SendbirdChat from '@sendbird/chat';
import type { ConnectionState, PushTokenRegistrationState } from '@sendbird/chat';
import type { PreviousMessageListQuery, UserMessage } from '@sendbird/chat/message';
import type {
  OpenChannel,
  OpenChannelModule,
  ParticipantListQuery,
} from '@sendbird/chat/openChannel';

import type { GroupChannels, GroupUser, ListQuery } from './GroupChannel';

/**
 * The operations of the chat service's SDK that our chats use, under the SDK's own names. To use
 * another one, add its name: the compiler then checks the SDK, and asks the stand-in SDK for it.
 */
export interface ChatClient extends Pick<
  SendbirdChat,
  | 'appId'
  | 'disconnect'
  | 'reconnect'
  | 'setBackgroundState'
  | 'setForegroundState'
  | 'setSessionHandler'
  | 'addConnectionHandler'
  | 'removeConnectionHandler'
  | 'blockUserWithUserId'
  | 'unblockUserWithUserId'
  | 'getSnoozePeriod'
  | 'setSnoozePeriod'
> {
  currentUser: ChatUser | null;
  connectionState: `${ConnectionState}`;
  connect(userId: string, token?: string): Promise<ChatUser>;
  openChannel: Pick<OpenChannelModule, 'removeOpenChannelHandler'> & {
    getChannel(url: string): Promise<ChatChannel>;
    addOpenChannelHandler(key: string, handler: OpenChannelEvents): void;
  };
  groupChannel: GroupChannels;
  createApplicationUserListQuery(params: UserFilter): ListQuery<GroupUser>;
  createBlockedUserListQuery(params: UserFilter): ListQuery<GroupUser>;

  // the token of a device, for push notifications
  registerAPNSPushTokenForCurrentUser(token: string): Promise<unknown>;
  registerFCMPushTokenForCurrentUser(token: string): Promise<unknown>;
  unregisterAPNSPushTokenForCurrentUser(token: string): Promise<PushTokenState>;
  unregisterFCMPushTokenForCurrentUser(token: string): Promise<PushTokenState>;
}

type PushTokenState = `${PushTokenRegistrationState}`;

interface UserFilter {
  limit: number;
  userIdsFilter?: string[];
}

export type ChatUser = Pick<UserMessage['sender'], 'userId' | 'nickname' | 'plainProfileUrl'>;

export interface ChatMessage extends Pick<UserMessage, 'messageId' | 'createdAt' | 'message'> {
  /** Absent for messages from the chat service itself. */
  sender?: ChatUser;
  /** The id that the sender's client gave to the message. */
  reqId?: string;
  isIdentical(message: ChatMessage): boolean;
}

/** An open channel: anybody can enter it. */
export interface ChatChannel extends Pick<
  OpenChannel,
  'url' | 'participantCount' | 'enter' | 'exit' | 'banUserWithUserId'
> {
  isOperator(userId: string): boolean;
  refresh(): Promise<ChatChannel>;
  createParticipantListQuery(options: { limit?: number }): ParticipantQuery;
  createPreviousMessageListQuery(options: { limit: number; reverse: boolean }): MessageQuery;
  sendUserMessage(message: { message: string; customType: string }): SentMessage;
  deleteMessage(message: ChatMessage): Promise<void>;
}

/** Reads a list page by page. */
export interface ParticipantQuery extends Pick<ParticipantListQuery, 'hasNext'> {
  next(): Promise<ChatUser[]>;
}

export interface MessageQuery extends Pick<PreviousMessageListQuery, 'hasNext'> {
  load(): Promise<ChatMessage[]>;
}

/** A message that is being sent. */
export interface SentMessage {
  onSucceeded(listener: (message: ChatMessage) => void): SentMessage;
  onFailed(listener: (error: Error, message?: ChatMessage | null) => void): SentMessage;
}

type ChannelEvent = Pick<ChatChannel, 'url' | 'participantCount'>;
type BanEvent = Pick<ChatChannel, 'url'> & Partial<ChannelEvent>;

export interface OpenChannelEvents {
  onMessageReceived?(channel: Pick<ChatChannel, 'url'>, message: ChatMessage): void;
  onMessageDeleted?(channel: Pick<ChatChannel, 'url'>, messageId: number): void;
  onUserEntered?(channel: ChannelEvent, user: ChatUser): void;
  onUserExited?(channel: ChannelEvent, user: ChatUser): void;
  onUserBanned?(channel: BanEvent, user: ChatUser): void;
}
