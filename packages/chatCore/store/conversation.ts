import debug from 'debug';

import type { GroupChannel, GroupChannelEvents, GroupMessage } from '~/chatClient/GroupChannel';
import { keepTrying } from '~/chatClient/keepTrying';

import { freshChannel } from '../sdk/freshObjects';
import { isMissingChannel } from '../sdk/isMissingChannel';
import {
  sbCreatePreviousMessageListQuery,
  sbGetMessageList,
  sbIsTyping,
} from '../sdk/messageFunctions';
import { chatClient, sbIsConnected } from '../sdk/userFunctions';
import {
  setGap,
  setUserTyping,
  storeChannel,
  updateInvitedList,
  updateMemberList,
  updateMessageList,
  updatePrayerList,
} from './chatSlice';
import type { ChatThunk } from './chatStore';
import { applyReaction, changeMessage, isPrayer, loadThread } from './messageActions';
import { insertMessages, mergeNewest, updateMessages, updatePart } from './messageLists';
import { setDeletedChannel } from './systemSlice';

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
      dispatch(setGap({ since: 0 }));
      dispatch(updatePrayerList([]));
      dispatch(updateMemberList([]));
      dispatch(updateInvitedList([]));
      dispatch(setUserTyping(null));
    }
    if (channel) dispatch(setDeletedChannel(null)); // the user may have been added again
    dispatch(storeChannel(channel));
  };

// What is missing

/** From now on messages may be missing. What has arrived since an older gap began doesn't close it. */
export const openGap = (): ChatThunk<void> => (dispatch, getState) => {
  const { gap, messageList } = getState().chat;
  // the device's clock has set the time of messages that are still being sent
  const times = messageList.map(({ messageId, createdAt }) => (messageId ? createdAt : 0));
  dispatch(setGap({ since: gap?.since || Math.max(0, ...times) }));
};

/** Runs a load of the newest messages. It closes the gap, unless the connection breaks off meanwhile. */
export const closeGap =
  (load: ChatThunk): ChatThunk =>
  async (dispatch, getState) => {
    const { gap } = getState().chat;
    const isLoaded = await dispatch(load);
    if (isLoaded && getState().chat.gap === gap) dispatch(setGap(null));
    return isLoaded;
  };

const loadMissed =
  (channel: GroupChannel, isOpen: () => boolean): ChatThunk =>
  async (dispatch, getState) => {
    const { gap, messageList: before } = getState().chat;
    const query = sbCreatePreviousMessageListQuery(channel)!;
    /** The pages have all messages from this time on. */
    let loadedFrom = Infinity;
    async function loadPage() {
      const page = await sbGetMessageList(query);
      loadedFrom = query.hasNext ? (page.at(-1)?.createdAt ?? 0) : 0;
      return page;
    }
    const newest: GroupMessage[] = [];
    do newest.push(...(await loadPage()));
    while (gap?.since && loadedFrom >= gap.since);
    if (isOpen()) {
      const { messageList } = getState().chat;
      dispatch(updateMessageList(mergeNewest(newest, messageList, before, loadedFrom)));
    }

    // older ones may have been changed or deleted
    const oldest = before.findLast(({ messageId }) => messageId)?.createdAt ?? Infinity;
    while (loadedFrom > oldest && isOpen()) {
      const end = loadedFrom;
      const page = await loadPage();
      const { messageList } = getState().chat;
      if (isOpen()) dispatch(updateMessageList(updatePart(page, messageList, loadedFrom, end)));
    }
    return true;
  };

/** Refreshes the channel first: its number of unread messages tells whether the thread shows all of them. */
const loadMissedReplies =
  (parentMessageId: number, channel: GroupChannel): ChatThunk =>
  async dispatch => {
    await channel.refresh();
    return dispatch(loadThread(parentMessageId, channel));
  };

/**
 * Loads what is missing in the open conversation or thread. Tries until it works or something else opens,
 * and resolves to whether it has worked.
 */
export const catchUp =
  (parentMessageId?: number): ChatThunk =>
  async (dispatch, getState) => {
    const { channel } = getState().chat;
    if (!channel) return false;
    const isOpen = () => {
      const { chat } = getState();
      return chat.channel?.url === channel.url && chat.parentMessageId === parentMessageId;
    };
    const load = parentMessageId
      ? loadMissedReplies(parentMessageId, channel)
      : loadMissed(channel, isOpen);
    const attempt = async () => isOpen() && (getState().chat.gap ? dispatch(closeGap(load)) : true);
    const isLoaded = await keepTrying(new AbortController().signal, attempt, error => {
      log('Failed to catch up', error);
      // after a lost connection, the next one begins anew
      return isMissingChannel(error) || !isOpen() || !sbIsConnected();
    });
    return isLoaded ?? false;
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
      onReconnectStarted: () => dispatch(openGap()),
      onReconnectSucceeded() {
        dispatch(openGap()); // a load that is under way may have missed something
        void dispatch(catchUp(parentMessageId));
      },
    });
  };
