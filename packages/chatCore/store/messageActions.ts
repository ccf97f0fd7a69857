import debug from 'debug';

import { authEvents } from '~/auth/authEvents';
import type {
  GroupChannel,
  GroupMessage,
  GroupMessageQuery,
  GroupMessageRequest,
  ReactionEvent,
} from '~/chatClient/GroupChannel';
import { keepTrying } from '~/chatClient/keepTrying';
import i18n from '~/kit/i18n';
import { KitSnack } from '~/kit/KitComponents';

import { MessageType } from '../messagingEnums';
import { freshMessage } from '../sdk/freshObjects';
import { isMissingChannel } from '../sdk/isMissingChannel';
import { initMessageData, type MessageData } from '../sdk/messageData';
import {
  type FileMessagePayload,
  sbCreatePreviousMessageListQuery,
  sbGetMessage,
  sbGetMessageList,
  sbGetThreadedMessageList,
  sbIsTyping,
  sbSendBibleMessage,
  sbSendEventMessage,
  sbSendFileMessage,
  sbSendGifMessage,
  sbSendMediaMessage,
  sbSendPollMessage,
  sbSendPrayerRequestMessage,
  sbSendTextMessage,
  sbTypingEnd,
  sbTypingStart,
  sbUpdateMessage,
  sbUpdateMessageType,
  waitForSendbirdConnection,
} from '../sdk/messageFunctions';
import { setUserTyping, updateMessageList, updatePrayerList } from './chatSlice';
import type { ChatThunk } from './chatStore';
import { appendOlder, insertMessages, newerThanPage, removeMessages } from './messageLists';

const log = debug('umo:chat:store:messageActions');

type Channel = GroupChannel | null | undefined;

// The two lists

export const isPrayer = ({ customType }: GroupMessage) => customType === MessageType.Prayer;

/** Adds a message of the open conversation to the lists that it belongs to, or replaces it there. */
const storeMessage =
  (message: GroupMessage): ChatThunk<void> =>
  (dispatch, getState) => {
    const { chat } = getState();
    if (message.channelUrl !== chat.channel?.url) return;
    const isInView = (message.parentMessageId || 0) === (chat.parentMessageId || 0);
    if (isInView || message.messageId === chat.parentMessageId)
      dispatch(updateMessageList(insertMessages([message], chat.messageList)));
    if (isPrayer(message) && message.messageId)
      dispatch(updatePrayerList(insertMessages([message], chat.prayerList)));
  };

/** Changes a copy of a message in each list that has it. */
export const changeMessage =
  (messageId: number, change: (message: GroupMessage) => void): ChatThunk<void> =>
  (dispatch, getState) => {
    const { messageList, prayerList } = getState().chat;
    const isSame = (message: GroupMessage) => message.messageId === messageId;
    const found = [...messageList, ...prayerList].find(isSame);
    if (!found) return;
    const changed = freshMessage(found);
    change(changed);
    const replace = (message: GroupMessage) => (isSame(message) ? changed : message);
    if (messageList.some(isSame)) dispatch(updateMessageList(messageList.map(replace)));
    if (prayerList.some(isSame)) dispatch(updatePrayerList(prayerList.map(replace)));
  };

export const applyReaction = (event: ReactionEvent) =>
  changeMessage(event.messageId, message => message.applyReactionEvent(event));

const removeMessage =
  (message: GroupMessage): ChatThunk<void> =>
  (dispatch, getState) =>
    void dispatch(updateMessageList(removeMessages([message], getState().chat.messageList)));

// Sending

/** Starts to send a message. Returns nothing without a connection. */
type StartSending = (data: MessageData) => GroupMessageRequest | undefined;

interface Sending {
  startSending: StartSending;
  /** What the message has besides its text. */
  fields?: MessageData;
  /**
   * The text of a message that is made in a form or a picker, which stays open after a failure. Whoever
   * sends the same once more then doesn't repeat a message that has arrived.
   */
  formText?: string;
  /**
   * What makes the message a reply. By default, it belongs to the thread that is open now. Pass this if the
   * user may have opened another one since writing it.
   */
  reply?: MessageData;
  /** Called with the id of the request, which the message will also have. */
  onPending?(reqId?: string): void;
  /** Called with the error when the message could not be sent. It has left the list then. */
  onFailed?(error: Error & { code?: number }): void;
  /** How long to wait for a lost connection, to find out whether the message has arrived. */
  waitSeconds?: number;
}

/** The request ids of the messages that are being sent. */
const pendingIds = new Set<string | undefined>();

/** The request ids of all messages that were sent here. */
const sentIds = new Set<string | undefined>();

/**
 * The key of a message's row. A message gets its id when it has been sent, but it keeps its key, so that
 * its row also keeps the focus.
 */
export const rowKeyOf = ({ messageId, reqId }: GroupMessage) =>
  reqId && sentIds.has(reqId) ? reqId : messageId;

/** False for a message that has failed, or was replaced by its sent form. */
export const isCurrentMessage = ({ messageId, reqId }: GroupMessage) =>
  Boolean(messageId) || pendingIds.has(reqId);

const follow =
  (
    channel: GroupChannel,
    request: GroupMessageRequest | undefined,
    { onPending, onFailed, waitSeconds }: Omit<Sending, 'startSending'> = {},
  ): ChatThunk =>
  (dispatch, getState) =>
    new Promise(resolve => {
      if (!request) return resolve(false);
      const { userId } = getState().system;
      request
        .onPending(message => {
          pendingIds.add(message.reqId);
          sentIds.add(message.reqId);
          onPending?.(message.reqId);
          dispatch(storeMessage(message));
        })
        .onSucceeded(message => {
          pendingIds.delete(message.reqId);
          dispatch(storeMessage(message));
          resolve(true);
        })
        .onFailed(async (error, message) => {
          log('Failed to send a message', error);
          // the SDK also reports a failure when only the response was lost
          const reqId = message?.reqId ?? '';
          const find = async () => {
            await waitForSendbirdConnection(waitSeconds);
            return dispatch(findArrived(channel, [reqId]));
          };
          const found = reqId ? await find().catch(() => undefined) : [];
          const isArrived = (other: GroupMessage) => other.messageId && other.reqId === reqId;
          const isInList = () => getState().chat.messageList.some(isArrived);
          const hasArrived = found?.length || (reqId && isInList());
          pendingIds.delete(message?.reqId);
          if (hasArrived) return resolve(true);
          if (message) dispatch(removeMessage(message));
          if (!found) dispatch(keepLooking(channel, reqId));
          // the next user must not see the name of a file
          if (getState().system.userId === userId) onFailed?.(error);
          resolve(false);
        });
    });

/**
 * Looks for messages that have failed, by the ids of their requests: only the responses may have been
 * lost. Resolves to those that have arrived, and rejects if nobody can tell.
 */
export const findArrived =
  (channel: GroupChannel, reqIds: readonly string[]): ChatThunk<Promise<GroupMessage[]>> =>
  async dispatch => {
    const newest = await sbGetMessageList(sbCreatePreviousMessageListQuery(channel, 100)!);
    const arrived = newest.filter(({ reqId }) => reqId && reqIds.includes(reqId));
    for (const message of arrived) dispatch(storeMessage(message));
    return arrived;
  };

/** Looks for a message until somebody can tell whether it has arrived: its writer must see what the others read. */
const keepLooking =
  (channel: GroupChannel, reqId: string): ChatThunk<void> =>
  (dispatch, getState) => {
    const { userId } = getState().system;
    const hasLeft = () => getState().system.userId !== userId;
    const look = async () => hasLeft() || dispatch(findArrived(channel, [reqId]));
    const isOver = (error: Error) => isMissingChannel(error) || hasLeft();
    void keepTrying(new AbortController().signal, look, isOver);
  };

/**
 * What makes a message a reply in the open thread. Empty outside a thread, and for a channel that isn't
 * open, such as one that was just created.
 */
export const getReplyData =
  (channel: Channel): ChatThunk<MessageData> =>
  (_, getState) =>
    channel?.url === getState().chat.channel?.url ? initMessageData(getState) : {};

/** The request ids of messages from forms that are not known to have arrived, by their content. */
const unclearIds = new Map<string, string | undefined>();
authEvents.listen('UserLeft', () => unclearIds.clear(), 'unclearIds');

/** Sends a message, unless the last one with the same content has arrived after all. */
const followOnce =
  (
    channel: GroupChannel,
    content: string,
    startSending: () => GroupMessageRequest | undefined,
  ): ChatThunk =>
  async dispatch => {
    const lastId = unclearIds.get(content);
    const onPending = (reqId?: string) => void unclearIds.set(content, reqId);
    try {
      const hasArrived = lastId && (await dispatch(findArrived(channel, [lastId]))).length > 0;
      const isSent = hasArrived || (await dispatch(follow(channel, startSending(), { onPending })));
      if (isSent) unclearIds.delete(content);
      return isSent;
    } catch (error) {
      log('Failed to look for the last message', error);
      return false;
    }
  };

/**
 * Sends a message, and stores it at once. A reply that is also meant for the channel is sent twice.
 * Resolves to whether the message was sent. That is so too if only the channel didn't get the reply:
 * whoever sends it again would repeat it in the thread.
 */
const sendMessage =
  (channel: GroupChannel, { startSending, ...sending }: Sending): ChatThunk =>
  async dispatch => {
    const { reply = dispatch(getReplyData(channel)), fields, formText } = sending;
    const data = { ...reply, ...fields };
    const send =
      formText === undefined
        ? follow(channel, startSending(data), sending)
        : followOnce(channel, JSON.stringify([channel.url, formText, data]), () =>
            startSending(data),
          );
    if (!(await dispatch(send))) return false;
    if (!data.sentToChannel) return true;
    const copy = startSending({ ...data, inChannel: true });
    const isInChannel = await dispatch(follow(channel, copy));
    if (!isInChannel)
      KitSnack.show(i18n.t('messaging:sendToChannelError', { channel: channel.name }));
    return true;
  };

/** An action that sends one kind of message. Without a channel it does nothing. */
const createSendAction =
  <Args extends unknown[]>(toMessage: (channel: GroupChannel, ...args: Args) => Sending) =>
  (channel: Channel, ...args: Args): ChatThunk =>
  async dispatch =>
    Boolean(channel) && dispatch(sendMessage(channel!, toMessage(channel!, ...args)));

export const sendTextMessage = createSendAction(
  (
    channel,
    text: string,
    mentionedUserIds: string[] = [],
    options?: Pick<Sending, 'onPending' | 'reply'>,
  ) => ({
    startSending: data => sbSendTextMessage(channel, text, mentionedUserIds, data),
    ...options,
    waitSeconds: 5, // the writer soon has the text back, and it leaves the field if it has arrived
  }),
);

export const sendPollMessage = createSendAction((channel, question: string, options: string[]) => ({
  startSending: data => sbSendPollMessage(channel, question, data),
  fields: { options },
  formText: question,
}));

export const sendPrayerRequestMessage = createSendAction(
  (channel, text: string, fields?: MessageData) => ({
    startSending: data => sbSendPrayerRequestMessage(channel, text, data),
    fields,
    formText: text,
  }),
);

export const sendEventMessage = createSendAction((channel, fields: MessageData, text: string) => ({
  startSending: data => sbSendEventMessage(channel, data, text),
  fields,
  formText: text,
  reply: {}, // the page of the event may have been opened from a thread
}));

export const sendMediaMessage = createSendAction((channel, fields: MessageData) => ({
  startSending: data => sbSendMediaMessage(channel, data),
  fields,
  formText: '',
}));

export const sendBibleMessage = createSendAction((channel, fields: MessageData) => ({
  startSending: data => sbSendBibleMessage(channel, data),
  fields,
  formText: '',
}));

export const sendGifMessage =
  (
    channel: Channel,
    gif: { data: MessageData },
    replyId?: number,
    sentToChannel?: boolean,
  ): ChatThunk =>
  async (dispatch, getState) =>
    Boolean(channel) &&
    dispatch(
      sendMessage(channel!, {
        startSending: data => sbSendGifMessage(channel!, data),
        fields: gif.data,
        formText: '',
        reply: initMessageData(getState, replyId, sentToChannel),
      }),
    );

/** The codes with which the chat service refuses a picture for its content. */
const filteredCodes = [900065, 900066];

export const sendFileMessage =
  (channel: Channel, payload: FileMessagePayload, reply?: MessageData): ChatThunk =>
  async dispatch => {
    const onFailed: Sending['onFailed'] = ({ code = 0 }) =>
      void KitSnack.show(
        filteredCodes.includes(code)
          ? i18n.t('messaging:imageBlocked')
          : i18n.t('messaging:fileSendError', { name: payload.name }),
      );
    if (!channel) return false;
    const startSending: StartSending = data => sbSendFileMessage(channel, payload, data);
    return dispatch(sendMessage(channel, { startSending, fields: payload.data, reply, onFailed }));
  };

// Changing

const changed =
  (what: string, request: () => Promise<GroupMessage>): ChatThunk =>
  async dispatch => {
    try {
      dispatch(storeMessage(await request()));
      return true;
    } catch (error) {
      log(`Failed to update ${what}`, error);
      return false;
    }
  };

/** An action that changes a message. Without a message id it does nothing. */
const createUpdateAction =
  <Change>(
    what: string,
    update: (channel: GroupChannel, messageId: number, change: Change) => Promise<GroupMessage>,
  ) =>
  (channel: Channel, messageId: number | undefined, change: Change): ChatThunk =>
  async dispatch =>
    Boolean(channel && messageId) &&
    dispatch(changed(what, () => update(channel!, messageId!, change)));

export const updateTextMessage = createUpdateAction('the text', (channel, id, message: string) =>
  sbUpdateMessage(channel, id, { message }),
);

export const updateMessageType = createUpdateAction('the type', (channel, id, customType: string) =>
  sbUpdateMessageType(channel, id, customType),
);

const updateData = (channel: GroupChannel, id: number, data: MessageData) =>
  sbUpdateMessage(channel, id, { data });

export const updatePrayerRequestAnswered = createUpdateAction('the prayer request', updateData);
export const updateEventMessage = createUpdateAction('the event', updateData);

// Loading. What arrives after the user has opened something else is dropped.

/**
 * Loads the next older page of the conversation. The query returns each page only once, so `onLate` gets a
 * page that arrives after the user has opened something else.
 */
export const getPrevMessageList =
  (query?: GroupMessageQuery, onLate?: (page: GroupMessage[]) => void): ChatThunk =>
  async (dispatch, getState) => {
    if (!query?.hasNext) {
      log('No more messages to fetch.');
      return true;
    }
    const { url } = getState().chat.channel ?? {};
    try {
      const page = await sbGetMessageList(query);
      const { channel, messageList, parentMessageId } = getState().chat;
      if (channel?.url === url && !parentMessageId)
        dispatch(updateMessageList(appendOlder(page, messageList)));
      else onLate?.(page);
      return true;
    } catch (error) {
      log('Failed to get messages', error);
      return false;
    }
  };

/**
 * Replaces the messages with a thread: its first message, then all replies. Resolves to false if the first
 * message is gone, and rejects after a failure.
 */
export const loadThread =
  (parentMessageId: number, channel: Pick<GroupChannel, 'url'>): ChatThunk =>
  async (dispatch, getState) => {
    const parent = await sbGetMessage(parentMessageId, channel);
    if (!parent) return false;
    const before = getState().chat.messageList;
    const thread = await sbGetThreadedMessageList(parent);
    const { chat } = getState();
    if (chat.parentMessageId !== parentMessageId) return true;
    const replies = chat.messageList.filter(reply => reply.parentMessageId === parentMessageId);
    dispatch(updateMessageList([...thread, ...newerThanPage(thread, replies, before)]));
    return true;
  };

/** The same, but resolves to false after a failure. */
export const getThreadedMessageList =
  (...thread: Parameters<typeof loadThread>): ChatThunk =>
  dispatch =>
    dispatch(loadThread(...thread)).catch(error => {
      log('Failed to get the thread', error);
      return false;
    });

// Typing

/** Shows who else is typing, unless another conversation was opened meanwhile. */
const showTyping =
  (channel: GroupChannel): ChatThunk<void> =>
  (dispatch, getState) => {
    if (getState().chat.channel?.url === channel.url) dispatch(setUserTyping(sbIsTyping(channel)));
  };

export const startTyping =
  (channel: Channel): ChatThunk =>
  async dispatch => {
    if (!channel) return false;
    try {
      dispatch(showTyping(await sbTypingStart(channel.url)));
      return true;
    } catch {
      dispatch(setUserTyping(null));
      return false;
    }
  };

export const endTyping =
  (channel: Channel): ChatThunk =>
  async dispatch => {
    if (!channel) return false;
    try {
      dispatch(showTyping(await sbTypingEnd(channel.url)));
      return true;
    } catch (error) {
      log('Failed to end typing', error);
      return false;
    }
  };
