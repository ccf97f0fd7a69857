import type { ReportCategory as SdkReportCategory } from '@sendbird/chat';
import type {
  GroupChannel as SdkGroupChannel,
  GroupChannelHideParams,
  GroupChannelListQueryParams,
  GroupChannelModule,
  Member,
  PublicGroupChannelListQueryParams,
} from '@sendbird/chat/groupChannel';
import type {
  BaseMessage,
  FileMessage,
  FileMessageCreateParams,
  MessageListParams,
  PreviousMessageListQueryParams,
  ReactionEvent as SdkReactionEvent,
  ThreadedMessageListParams,
  ThreadInfo as SdkThreadInfo,
  ThreadInfoUpdateEvent,
  UserMessage,
  UserMessageCreateParams,
  UserMessageUpdateParams,
} from '@sendbird/chat/message';

import type { ChatUser } from './ChatClient';

/** The values of the SDK's enums as plain strings, so that they need no import of the SDK. */
type Plain<Params> = {
  [Name in keyof Params]: Params[Name] extends string | undefined
    ? `${NonNullable<Params[Name]>}`
    : Params[Name];
};

export interface GroupUser extends ChatUser, Pick<Member, 'profileUrl'> {}

export interface GroupMember extends GroupUser, Pick<Member, 'isBlockedByMe'> {
  /** "operator" for a manager of the channel. */
  role?: `${NonNullable<Member['role']>}` | null;
}

export interface Reaction {
  readonly key: string;
  readonly userIds: string[];
}

export interface ThreadInfo extends Pick<SdkThreadInfo, 'replyCount' | 'lastRepliedAt'> {
  mostRepliedUsers: GroupUser[];
}

export type ReactionEvent = Pick<SdkReactionEvent, 'messageId' | 'userId' | 'key' | 'updatedAt'>;

type MessageFields =
  | 'messageId'
  | 'parentMessageId'
  | 'channelUrl'
  | 'customType'
  | 'message'
  | 'data'
  | 'createdAt'
  | 'updatedAt'
  | 'mentionedUserIds';

/**
 * A message of a group channel. The SDK changes its messages in place, but the lists of the store get
 * a copy for each change, so that React renders it.
 */
export interface GroupMessage
  extends Pick<BaseMessage, MessageFields>, Partial<Pick<FileMessage, 'url' | 'name' | 'type'>> {
  /** Absent for messages from the chat service itself. */
  sender?: GroupUser;
  /** Identifies a message that is still being sent. Its `messageId` is 0. */
  reqId?: string;
  sendingStatus?: `${UserMessage['sendingStatus']}`;
  /** What the message was sent with. `file` is a file that is still being uploaded. */
  messageParams?: { message?: string; file?: unknown } | null;
  mentionedUsers: Pick<GroupUser, 'userId' | 'nickname'>[] | null;
  reactions: Reaction[];
  threadInfo: ThreadInfo | null;
  thumbnails?: { url: string }[];
  /** Whether the signed-in user has sent it. Set by `sbAdjustMessageList`. */
  isUser?: boolean;
  isUserMessage(): boolean;
  isFileMessage(): boolean;
  isAdminMessage(): boolean;
  isIdentical(message: GroupMessage): boolean;
  applyReactionEvent(event: ReactionEvent): void;
  /** Every message has it, but the SDK's common type doesn't say so. */
  getThreadedMessagesByTimestamp?(
    time: number,
    params: Plain<ThreadedMessageListParams>,
  ): Promise<{ parentMessage: GroupMessage; threadedMessages: GroupMessage[] }>;
}

/** A message that is being sent. The listeners get it in its state at that time. */
export interface GroupMessageRequest {
  onPending(listener: (message: GroupMessage) => void): GroupMessageRequest;
  onSucceeded(listener: (message: GroupMessage) => void): GroupMessageRequest;
  onFailed(
    listener: (error: Error & { code?: number }, message: GroupMessage | null) => void,
  ): GroupMessageRequest;
}

/** Reads a list page by page. */
export interface ListQuery<Item> {
  readonly hasNext: boolean;
  next(): Promise<Item[]>;
}

export interface GroupMessageQuery {
  readonly hasNext: boolean;
  load(): Promise<GroupMessage[]>;
}

type ChannelFields =
  | 'url'
  | 'name'
  | 'createdAt'
  | 'coverUrl'
  | 'customType'
  | 'data'
  | 'isPublic'
  | 'isHidden'
  | 'memberCount'
  | 'unreadMessageCount'
  | 'myLastRead';

export type PushTriggerOption = `${SdkGroupChannel['myPushTriggerOption']}`;
export type ReportCategory = `${SdkReportCategory}` | { name: string };

export interface GroupChannel
  extends
    Pick<SdkGroupChannel, ChannelFields>,
    Pick<SdkGroupChannel, 'markAsRead' | 'startTyping' | 'endTyping'> {
  members: GroupMember[];
  lastMessage: GroupMessage | null;
  /** "operator" if the signed-in user manages the channel. */
  myRole: `${SdkGroupChannel['myRole']}`;
  /** Whether the signed-in user is a member ("joined"). */
  myMemberState: `${SdkGroupChannel['myMemberState']}`;
  myPushTriggerOption: PushTriggerOption;

  refresh(): Promise<GroupChannel>;
  /** Counts the message and all later ones as unread. */
  markAsUnread(message: GroupMessage): Promise<void>;
  hide(params: GroupChannelHideParams): Promise<unknown>;
  setMyPushTriggerOption(option: PushTriggerOption): Promise<unknown>;
  getTypingUsers(): GroupUser[];

  createPreviousMessageListQuery(params?: Plain<PreviousMessageListQueryParams>): GroupMessageQuery;
  getMessagesByMessageId(
    messageId: number,
    params: Plain<MessageListParams>,
  ): Promise<GroupMessage[]>;
  sendUserMessage(params: UserMessageCreateParams): GroupMessageRequest;
  sendFileMessage(params: FileMessageCreateParams): GroupMessageRequest;
  updateUserMessage(messageId: number, params: UserMessageUpdateParams): Promise<GroupMessage>;
  deleteMessage(message: GroupMessage): Promise<void>;
  addReaction(message: GroupMessage, key: string): Promise<ReactionEvent>;
  deleteReaction(message: GroupMessage, key: string): Promise<ReactionEvent>;
  reportMessage(
    message: GroupMessage,
    category: ReportCategory,
    description: string,
  ): Promise<void>;
  reportUser(user: GroupUser, category: ReportCategory, description: string): Promise<void>;
}

/** A channel of an event. It is a `GroupChannel`, but the SDK's type doesn't say so. */
type AnyChannel = Pick<GroupChannel, 'url'>;

export interface GroupChannelEvents {
  onChannelChanged?(channel: AnyChannel): void;
  onChannelDeleted?(url: string): void;
  onUserReceivedInvitation?(channel: GroupChannel): void;
  /** Somebody has left the channel or was removed from it, also the signed-in user. */
  onUserLeft?(channel: AnyChannel, user: Pick<GroupUser, 'userId'>): void;
  onMessageReceived?(channel: AnyChannel, message: GroupMessage): void;
  onMessageUpdated?(channel: AnyChannel, message: GroupMessage): void;
  onMessageDeleted?(channel: AnyChannel, messageId: number): void;
  onReactionUpdated?(channel: AnyChannel, event: ReactionEvent): void;
  onThreadInfoUpdated?(
    channel: AnyChannel,
    event: Pick<ThreadInfoUpdateEvent, 'targetMessageId'> & { threadInfo: ThreadInfo },
  ): void;
  onTypingStatusUpdated?(channel: GroupChannel): void;
}

/** The group channels of a client. */
export interface GroupChannels extends Pick<
  GroupChannelModule,
  'removeGroupChannelHandler' | 'removeAllGroupChannelHandlers'
> {
  getChannel(url: string): Promise<GroupChannel>;
  getTotalUnreadMessageCount(): Promise<number>;
  createMyGroupChannelListQuery(
    params?: Plain<GroupChannelListQueryParams>,
  ): ListQuery<GroupChannel>;
  createPublicGroupChannelListQuery(
    params?: Plain<PublicGroupChannelListQueryParams>,
  ): ListQuery<GroupChannel>;
  addGroupChannelHandler(key: string, handler: GroupChannelEvents): void;
}
