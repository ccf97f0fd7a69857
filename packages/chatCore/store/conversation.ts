import debug from 'debug';

import type { GroupChannel, GroupChannelEvents, GroupMessage } from '~/chatClient/GroupChannel';

import { freshChannel } from '../sdk/freshObjects';
import {
  sbCreatePreviousMessageListQuery,
  sbGetMessageList,
  sbIsTyping,
} from '../sdk/messageFunctions';
import { chatClient, sbIsConnected } from '../sdk/userFunctions';
import {
  setUserTyping,
  storeChannel,
  updateInvitedList,
  updateMemberList,
  updateMessageList,
  updatePrayerList,
} from './chatSlice';
import type { ChatThunk } from './chatStore';
import { applyReaction, changeMessage, getThreadedMessageList, isPrayer } from './messageActions';
import { insertMessages, mergeNewest, updateMessages } from './messageLists';

const log = debug('umo:chat:store:conversation');

function removeChatHandler(url: string) {
  chatClient()?.groupChannel.removeGroupChannelHandler(url);
  chatClient()?.removeConnectionHandler(url);
}

/** Opens a conversation, or closes the open one. The lists of the last conversation are emptied. */
export const setChannel =
  (channel: GroupChannel | null): ChatThunk<void> =>
  (dispatch, getState) => {
    const last = getState().chat.channel;
    if (last?.url !== channel?.url) {
      if (last) removeChatHandler(last.url);
      dispatch(updateMessageList([]));
      dispatch(updatePrayerList([]));
      dispatch(updateMemberList([]));
      dispatch(updateInvitedList([]));
      dispatch(setUserTyping(null));
    }
    dispatch(storeChannel(channel));
  };

/** Loads what has changed while there was no connection. */
export const catchUp =
  (parentMessageId?: number): ChatThunk =>
  async (dispatch, getState) => {
    const { channel, messageList: before } = getState().chat;
    if (!channel) return false;
    if (parentMessageId) return dispatch(getThreadedMessageList(parentMessageId, channel));

    const query = sbCreatePreviousMessageListQuery(channel);
    const known = new Set(before.map(({ messageId }) => messageId));
    const newest: GroupMessage[] = [];
    const isComplete = () => !known.size || newest.some(({ messageId }) => known.has(messageId));
    try {
      do newest.push(...(await sbGetMessageList(query!)));
      while (query!.hasNext && !isComplete());
    } catch (error) {
      log('Failed to catch up', error);
      return false;
    }
    const { chat } = getState();
    if (chat.channel?.url === channel.url && !chat.parentMessageId)
      dispatch(updateMessageList(mergeNewest(newest, chat.messageList, before)));
    return true;
  };

/**
 * Keeps a conversation up to date until another one is opened. In a thread, `parentMessageId` is the
 * id of its first message: then only new replies in this thread are added.
 */
export const createChatHandler =
  (url: string, parentMessageId?: number): ChatThunk<void> =>
  (dispatch, getState) => {
    const client = chatClient();
    if (!client || !sbIsConnected()) return log('Skipping createChatHandler. Not connected.');

    /** Ignores the events of other channels. */
    const here =
      <Channel extends Pick<GroupChannel, 'url'>, Details extends unknown[]>(
        react: (channel: Channel, ...details: Details) => void,
      ) =>
      (channel: Channel, ...details: Details) => {
        if (channel.url === url) react(channel, ...details);
      };

    const events: GroupChannelEvents = {
      onChannelChanged: here(channel => {
        if (getState().chat.channel?.url === url)
          dispatch(storeChannel(freshChannel(channel as GroupChannel)));
      }),
      onMessageReceived: here((_, message) => {
        const { messageList, prayerList } = getState().chat;
        if ((message.parentMessageId || 0) === (parentMessageId || 0))
          dispatch(updateMessageList(insertMessages([message], messageList)));
        if (isPrayer(message)) dispatch(updatePrayerList(insertMessages([message], prayerList)));
      }),
      onMessageUpdated: here((_, message) => {
        const { messageList, prayerList } = getState().chat;
        dispatch(updateMessageList(updateMessages([message], messageList)));
        dispatch(updatePrayerList(updateMessages([message], prayerList)));
      }),
      onMessageDeleted: here((_, messageId) => {
        const { messageList, prayerList } = getState().chat;
        const isOther = (message: GroupMessage) => message.messageId !== messageId;
        dispatch(updateMessageList(messageList.filter(isOther)));
        dispatch(updatePrayerList(prayerList.filter(isOther)));
      }),
      onThreadInfoUpdated: here((_, { targetMessageId, threadInfo }) => {
        dispatch(changeMessage(targetMessageId, message => (message.threadInfo = threadInfo)));
      }),
      onReactionUpdated: here((_, event) => dispatch(applyReaction(event))),
      onTypingStatusUpdated: here(channel => dispatch(setUserTyping(sbIsTyping(channel)))),
    };
    client.groupChannel.addGroupChannelHandler(url, events);
    client.addConnectionHandler(url, {
      onReconnectSucceeded: () => void dispatch(catchUp(parentMessageId)),
    });
  };
