import debug from 'debug';

import type {
  GroupChannel,
  GroupMessage,
  GroupMessageQuery,
  GroupMessageRequest,
} from '~/chatClient/GroupChannel';
import i18n from '~/kit/i18n';
import { updateChatUnreadNumber } from '~/kit/NativeHelpers';
import { wait } from '~/kit/utilities/wait';

import { getFullChannelUrl } from '../channelText';
import { setIconBadge } from '../iconBadge';
import { MessageType } from '../messagingEnums';
import { sbGetGroupChannel } from './channelFunctions';
import { addDataParams, type MessageData } from './messageData';
import { repeatOnce } from './repeatOnce';
import {
  chatClient,
  connectedClient,
  forThisUser,
  sbGetTotalUnreadMessageCount,
  sbHasUser,
  sbIsConnected,
} from './userFunctions';

const log = debug('umo:chat:utilities:messageFunctions');

/** Resolves as soon as the chat is connected, and rejects if that takes too long. */
export async function waitForSendbirdConnection(checks = 30, waitMs = 1000) {
  for (let check = 0; check < checks; check++) {
    if (chatClient()?.connectionState === 'OPEN') return;
    await wait(waitMs);
  }
  throw new Error('Sendbird connection failed after retries.');
}

// Reading

/** Loads the messages of a channel, replies included, with the newest first. */
export function sbCreatePreviousMessageListQuery(
  channel: GroupChannel,
  limit = 30,
  customTypesFilter?: string[],
): GroupMessageQuery | undefined {
  if (!sbHasUser()) return undefined;
  try {
    return channel.createPreviousMessageListQuery({
      limit,
      ...(customTypesFilter && { customTypesFilter }),
      reverse: true,
      replyType: 'all',
      includeReactions: true,
      includeThreadInfo: true,
    });
  } catch (error) {
    log('Failed to create a message query', error);
    return undefined;
  }
}

export async function sbGetMessageList(query: GroupMessageQuery) {
  if (!sbHasUser()) throw new Error('No user. Skipping query');
  return query.load();
}

/** Returns the messages with the newest first, and marks those of the signed-in user. */
export function sbAdjustMessageList(messages: readonly GroupMessage[]) {
  const userId = chatClient()?.currentUser?.userId;
  for (const message of messages)
    message.isUser = !message.isAdminMessage() && message.sender?.userId === userId;
  // the device's clock, which may be wrong, has set the time of messages that are still being sent
  const timeOf = ({ messageId, createdAt }: GroupMessage) =>
    messageId ? createdAt : Number.MAX_SAFE_INTEGER;
  return [...messages].sort((a, b) => timeOf(b) - timeOf(a));
}

export async function sbGetMessage(messageId: number, { url }: Pick<GroupChannel, 'url'>) {
  if (!sbHasUser()) throw new Error('No user. Skipping sbGetMessage');
  const channel = await chatClient()!.groupChannel.getChannel(url);
  const [message] = await channel.getMessagesByMessageId(messageId, {
    prevResultSize: 0,
    nextResultSize: 0,
    isInclusive: true,
    replyType: 'all',
    includeReactions: true,
    includeThreadInfo: true,
  });
  return message as GroupMessage | undefined;
}

const replyPageSize = 100;

/** The first message of a thread, then all replies. */
export async function sbGetThreadedMessageList(parent: GroupMessage) {
  const replies = new Map<number, GroupMessage>();
  for (let time = parent.createdAt; ;) {
    connectedClient('Not connected. Skipping sbGetThreadedMessageList');
    const page = await parent.getThreadedMessagesByTimestamp!(time, {
      prevResultSize: 0,
      nextResultSize: replyPageSize,
      isInclusive: true, // a page may end between two messages of the same time
      includeReactions: true,
    });
    const knownCount = replies.size;
    for (const reply of page.threadedMessages) replies.set(reply.messageId, reply);
    const isLast = page.threadedMessages.length < replyPageSize || replies.size === knownCount;
    if (isLast) return [page.parentMessage, ...replies.values()];
    time = page.threadedMessages.at(-1)!.createdAt;
  }
}

// Sending. Without a connection these return nothing.

interface UserMessageParams {
  message: string;
  customType: MessageType;
  mentionedUserIds?: string[];
}

function sendUserMessage(
  name: string,
  channel: GroupChannel,
  params: UserMessageParams,
  data?: MessageData,
): GroupMessageRequest | undefined {
  if (!sbIsConnected()) {
    log('Not connected. Skipping', name);
    return undefined;
  }
  channel.endTyping().catch(log);
  return channel.sendUserMessage(addDataParams(params, data));
}

export const sbSendTextMessage = (
  channel: GroupChannel,
  message: string,
  mentionedUserIds: string[] = [],
  data?: MessageData,
) => {
  const params = { message, mentionedUserIds, customType: MessageType.Text };
  return sendUserMessage('sbSendTextMessage', channel, params, data);
};

/** Returns a function that sends messages of one type. */
const createSender =
  (name: string, customType: MessageType) =>
  (channel: GroupChannel, message: string, data?: MessageData) =>
    sendUserMessage(name, channel, { message, customType }, data);

/** The same for messages that always have the same text. What they show is in their data. */
const createFixedSender =
  (name: string, customType: MessageType, message: string) =>
  (channel: GroupChannel, data?: MessageData) =>
    sendUserMessage(name, channel, { message, customType }, data);

export const sbSendPollMessage = createSender('sbSendPollMessage', MessageType.Poll);
export const sbSendPrayerRequestMessage = createSender(
  'sbSendPrayerRequestMessage',
  MessageType.Prayer,
);
export const sbSendEventMessage = (channel: GroupChannel, data: MessageData, text: string) =>
  sendUserMessage(
    'sbSendEventMessage',
    channel,
    { message: text, customType: MessageType.GroupEvent },
    data,
  );
export const sbSendBibleMessage = createFixedSender(
  'sbSendBibleMessage',
  MessageType.Bible,
  'Sent a Bible passage',
);
export const sbSendGifMessage = createFixedSender(
  'sbSendGifMessage',
  MessageType.Gif,
  'Sent a GIF',
);
export const sbSendMediaMessage = createFixedSender(
  'sbSendMediaMessage',
  MessageType.Media,
  'Sent Media',
);

/** A photo or another file to send. */
export interface FileMessagePayload {
  customType: 'photo' | 'file';
  /** The kind's own fields: `ratio` for a photo. */
  data?: MessageData;
  name: string;
  /** For example "image/jpeg". */
  type: string;
  /** On phones: the address of the file on the device. */
  uri?: string;
  /** In browsers. */
  file?: File;
}

export function sbSendFileMessage(
  channel: GroupChannel,
  { uri, name, type, file, customType }: FileMessagePayload,
  data?: MessageData,
): GroupMessageRequest | undefined {
  if (!sbHasUser()) return undefined;
  const params = { file: uri ? { uri, name, type } : file!, fileName: name, mimeType: type };
  return channel.sendFileMessage(addDataParams({ ...params, customType }, data));
}

// Changing

interface MessageChanges {
  message?: string;
  customType?: string;
  /** Replaces all data of the message. */
  data?: MessageData;
}

export async function sbUpdateMessage(
  channel: GroupChannel,
  messageId: number,
  { message, customType, data }: MessageChanges,
) {
  connectedClient('Not connected. Skipping sbUpdateMessage');
  channel.endTyping().catch(log);
  const changes = {
    ...(message && { message }),
    ...(customType && { customType }),
    ...(data && { data: JSON.stringify(data) }),
  };
  return repeatOnce(() => channel.updateUserMessage(messageId, changes));
}

export async function sbUpdateMessageType(
  channel: GroupChannel,
  messageId: number,
  customType: string,
) {
  connectedClient('Not connected. Skipping sbUpdateMessageType');
  return repeatOnce(() => channel.updateUserMessage(messageId, { customType }));
}

/** Rejects if the message is still there. */
export async function sbDeleteMessage(channel: GroupChannel, message: GroupMessage) {
  try {
    await channel.deleteMessage(message);
  } catch (error) {
    // only the response may have been lost, or somebody else was faster
    const isGone = !(await sbGetMessage(message.messageId, channel).catch(() => message));
    if (!isGone) throw error;
  }
}

// Typing and reading

async function changeTyping(url: string, change: 'startTyping' | 'endTyping') {
  const channel = await sbGetGroupChannel(getFullChannelUrl(url));
  await channel[change]();
  return channel;
}

export const sbTypingStart = (url: string) => changeTyping(url, 'startTyping');
export const sbTypingEnd = (url: string) => changeTyping(url, 'endTyping');

/** Says who else is typing, or returns an empty text. */
export function sbIsTyping(channel: Pick<GroupChannel, 'getTypingUsers'>) {
  const [first, second, ...others] = channel.getTypingUsers().map(({ nickname }) => nickname);
  if (others.length) return i18n.t('messaging:severalAreTyping');
  if (second !== undefined) return i18n.t('messaging:twoAreTyping', { first, second });
  return first === undefined ? '' : i18n.t('messaging:oneIsTyping', { name: first });
}

/** The service refuses more frequent requests. */
const markAsReadMs = 334;
const retryMs = 10_000;
let readTimer: ReturnType<typeof setTimeout> | undefined;

/** The channel that the user looks at. */
let reading: GroupChannel | undefined;
/** When the newest message was written that its reader has seen in a channel, by its url. */
const seenUntil = new Map<string, number>();

const noteSeen = ({ url, lastMessage }: GroupChannel) =>
  seenUntil.set(url, lastMessage?.createdAt ?? 0);

/**
 * A request that was slow may have marked messages that came after the reader had left, also if it failed.
 * They become unread again, from the first one on.
 */
async function keepUnseen(channel: GroupChannel) {
  const { url, lastMessage } = channel;
  const seen = seenUntil.get(url) ?? 0;
  if (reading?.url === url || (lastMessage?.createdAt ?? 0) <= seen) return;
  const newest = sbAdjustMessageList(
    await sbGetMessageList(sbCreatePreviousMessageListQuery(channel)!),
  );
  const first = newest.findLast(({ createdAt, isUser }) => createdAt > seen && !isUser);
  if (first && reading?.url !== url) await channel.markAsUnread(first);
}

async function sendReadMark(channel: GroupChannel) {
  clearTimeout(readTimer);
  readTimer = undefined;
  if (!sbIsConnected()) return;
  noteSeen(channel);
  try {
    await channel.markAsRead();
  } catch (error) {
    log('Failed to mark as read', error);
    // after the reader has left, another request could also mark what has come since
    if (reading?.url === channel.url) readTimer ??= setTimeout(sendReadMark, retryMs, channel);
  }
  await keepUnseen(channel).catch(error => log('Failed to mark as unread', error));
}

/**
 * Marks a channel as read a moment later. Only the last call within that time counts, and without a channel
 * it cancels the one before.
 */
export async function sbMarkAsRead<Channel extends GroupChannel | null | undefined>(
  channel: Channel,
) {
  clearTimeout(readTimer);
  reading = (sbIsConnected() && channel) || undefined;
  readTimer = reading && setTimeout(sendReadMark, markAsReadMs, reading);
  return channel;
}

/** Call this when the user leaves the channel. What comes from then on is not marked as read. */
export function sbStopReading() {
  const channel = reading;
  reading = undefined;
  if (!channel) return;
  noteSeen(channel);
  if (readTimer) void sendReadMark(channel);
}

export async function showUnread(count: number) {
  updateChatUnreadNumber(count);
  await setIconBadge(count);
}

/** Updates the number of unread messages on the app's icon and in the shell. */
export async function updateUnread() {
  try {
    await showUnread(await forThisUser(sbGetTotalUnreadMessageCount()));
  } catch (error) {
    log('Failed to update the unread messages', error);
  }
}

// Snoozing

export const sbGetSnoozePeriod = async () =>
  connectedClient('Not connected. Skipping sbGetSnoozePeriod').getSnoozePeriod();

/** The times are in milliseconds. */
export async function sbSetSnoozePeriod(isOn: boolean, start: number, end: number) {
  const client = connectedClient('Not connected. Skipping sbSetSnoozePeriod');
  return repeatOnce(() => client.setSnoozePeriod(isOn, start, end));
}
