import debug from 'debug';

import type { GroupChannel, ListQuery } from '~/chatClient/GroupChannel';
import { keepTrying } from '~/chatClient/keepTrying';
import { dispatch as dispatchShellAction } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import i18n from '~/kit/i18n';
import { KitSnack } from '~/kit/KitComponents';

import type { PushPreference } from '../messagingEnums';
import {
  sbCreateGroupChannelListQuery,
  sbGetGroupChannelList,
  sbHideGroupChannel,
  sbSetPushPreference,
} from '../sdk/channelFunctions';
import { freshChannel } from '../sdk/freshObjects';
import { isMissingChannel } from '../sdk/isMissingChannel';
import { updateUnread } from '../sdk/messageFunctions';
import {
  chatClient,
  forThisUser,
  sbCreateApplicationUserListQuery,
  sbGetAppUsers,
  sbIsConnected,
} from '../sdk/userFunctions';
import { ChatService, isSuccess } from '../service/ChatService';
import { storeChannel } from './chatSlice';
import type { ChatThunk } from './chatStore';
import { setChannel } from './conversation';
import { logout } from './session';
import {
  groupChannelListFailed,
  setDeletedChannel,
  updateChannelList,
  updateGroupChannelProgress,
  updatePublicChannelList,
  updatePushPref,
  updateUserList,
} from './systemSlice';

const log = debug('umo:chat:store:channelActions');

// The lists

type Channels = readonly GroupChannel[];

const without = (url: string, channels: Channels | null) =>
  (channels ?? []).filter(channel => channel.url !== url);

const lastTime = ({ lastMessage, createdAt }: GroupChannel) => lastMessage?.createdAt ?? createdAt;

/** Loads the next page of the user's channels. With `append` it is added to the pages before. */
export const getGroupChannelListThunk =
  (query: ListQuery<GroupChannel> | null, append = false): ChatThunk =>
  async (dispatch, getState) => {
    dispatch(updateGroupChannelProgress());
    if (!query?.hasNext) {
      dispatch(groupChannelListFailed());
      return Boolean(query);
    }
    try {
      const page = await forThisUser(sbGetGroupChannelList(query));
      // a channel that got a message meanwhile has moved, and can be in two pages
      const channels = (append && getState().system.channelsList) || [];
      const known = new Set(channels.map(({ url }) => url));
      dispatch(
        updateChannelList(
          page.filter(({ url }) => !known.has(url)),
          append,
        ),
      );
      return true;
    } catch (error) {
      log('Failed to get channels', error);
      dispatch(groupChannelListFailed());
      return false;
    }
  };

/** Loads the first page of the public channels. */
export const getPublicChannelListThunk =
  (query: ListQuery<GroupChannel> | null): ChatThunk =>
  async dispatch => {
    if (!query?.hasNext) return Boolean(query);
    try {
      dispatch(updatePublicChannelList(await sbGetGroupChannelList(query)));
      return true;
    } catch (error) {
      log('Failed to get public channels', error);
      return false;
    }
  };

/** Closes a channel that the user can't read any more, and takes it out of the list. */
const loseChannel =
  (url: string, toMessage: (name: string) => string): ChatThunk<void> =>
  (dispatch, getState) => {
    const { chat, system } = getState();
    const open = chat.channel?.url === url ? chat.channel : undefined;
    const lost = open ?? system.channelsList?.find(channel => channel.url === url);
    if (open) {
      dispatch(setDeletedChannel(url)); // the conversation screen clears it when it has closed
      dispatch(setChannel(null));
    }
    if (lost) KitSnack.show(toMessage(lost.name));
    if (system.channelsList) dispatch(updateChannelList(without(url, system.channelsList)));
  };

const noLongerIn = (name: string) => i18n.t('messaging:noLongerIn', { name });

/**
 * Refreshes the open channel, and closes it if somebody has removed the user. Rejects after a failure,
 * which doesn't tell whether the user is still in it.
 */
export const refreshOpenChannel = (): ChatThunk<Promise<void>> => async (dispatch, getState) => {
  const { channel } = getState().chat;
  if (!channel) return;
  const { url } = channel;
  const wasIn = channel.myMemberState === 'joined'; // the SDK changes the channel in place
  const refreshed = await channel.refresh().catch(error => {
    if (wasIn && isMissingChannel(error)) return undefined;
    throw error;
  });
  if (getState().chat.channel?.url !== url) return;
  if (wasIn && refreshed?.myMemberState !== 'joined') dispatch(loseChannel(url, noLongerIn));
  else dispatch(storeChannel(freshChannel(refreshed!)));
};

/** Loads what has changed in the user's channels while there was no connection. */
const catchUp = (): ChatThunk<Promise<void>> => async (dispatch, getState) => {
  const query = sbCreateGroupChannelListQuery();
  if (!query) throw new Error('Not connected');
  const page = await forThisUser(sbGetGroupChannelList(query));
  const known = new Set(page.map(({ url }) => url));
  const { channelsList } = getState().system;
  if (channelsList) {
    const oldest = query.hasNext ? lastTime(page.at(-1)!) : -1;
    const older = channelsList.filter(
      channel => lastTime(channel) < oldest && !known.has(channel.url),
    );
    dispatch(updateChannelList([...page.map(freshChannel), ...older]));
  }
  countUnreadSoon();
  // it may be hidden, or have been quiet for a long time
  const { channel: open } = getState().chat;
  if (open && !known.has(open.url)) await dispatch(refreshOpenChannel());
};

/**
 * Adds a new channel as the first one. It doesn't begin a list: if the whole one then failed to load,
 * people would see one conversation in place of all.
 */
export const addChannelToChannelList =
  (channel: GroupChannel): ChatThunk<void> =>
  (dispatch, getState) => {
    const { channelsList } = getState().system;
    if (channelsList && !channelsList.some(({ url }) => url === channel.url))
      dispatch(updateChannelList([channel, ...channelsList]));
  };

/** The channel that the user is leaving now. */
let leavingUrl: string | undefined;

/** By then the open conversation has marked a new message as read, if the user sees it. */
const countUnreadMs = 1000;
let countTimer: ReturnType<typeof setTimeout> | undefined;

/** The shell shows the number in other parts of the app. A connected phone gets no notifications. */
function countUnreadSoon() {
  clearTimeout(countTimer);
  if (hostPlatform !== 'web') countTimer = setTimeout(() => void updateUnread(), countUnreadMs);
}

export const CHANNEL_LIST_HANDLER = 'GROUP_CHANNEL_LIST_HANDLER';

/**
 * Keeps the list up to date, if it is loaded, and closes the open channel if the user can't read it any
 * more. This ends with the connection.
 */
export const createChannelListHandler = (): ChatThunk<void> => (dispatch, getState) => {
  const client = chatClient();
  if (!client || !sbIsConnected()) return log('Skipping createChannelListHandler. Not connected.');

  client.groupChannel.addGroupChannelHandler(CHANNEL_LIST_HANDLER, {
    onChannelChanged(changed) {
      if (!sbIsConnected()) return;
      const replace = (channel: GroupChannel) =>
        channel.url === changed.url ? freshChannel(changed as GroupChannel) : channel;
      const channels = getState().system.channelsList?.map(replace);
      if (channels) dispatch(updateChannelList(channels.sort((a, b) => lastTime(b) - lastTime(a))));
    },
    onChannelDeleted: url =>
      dispatch(loseChannel(url, name => i18n.t('messaging:channelDeleted', { name }))),
    onUserLeft({ url }, { userId }) {
      if (userId !== client.currentUser?.userId || url === leavingUrl) return;
      dispatch(loseChannel(url, noLongerIn));
    },
    onUserReceivedInvitation: channel => dispatch(addChannelToChannelList(channel)),
    onMessageReceived(channel) {
      // a hidden channel returns with its next message, and an old one may not be loaded yet
      dispatch(addChannelToChannelList(channel as GroupChannel));
      countUnreadSoon();
    },
  });
  client.addConnectionHandler(CHANNEL_LIST_HANDLER, {
    onReconnectSucceeded() {
      const attempt = () => dispatch(catchUp());
      void keepTrying(new AbortController().signal, attempt, error => {
        log('Failed to catch up', error);
        // after a lost connection, the next one begins anew
        return isMissingChannel(error) || chatClient() !== client || !sbIsConnected();
      });
    },
  });
};

// One channel

/** Runs a request. Resolves to whether it was successful. */
async function attempt(what: string, request: () => Promise<unknown>) {
  try {
    await request();
    return true;
  } catch (error) {
    log(what, error);
    return false;
  }
}

interface ChannelChanges {
  name?: string;
  cover_url?: string;
  description?: string;
}

/** Changes a channel. What is undefined stays as it is. */
export const updateChannel =
  ({ url }: Pick<GroupChannel, 'url'>, changes: ChannelChanges): ChatThunk =>
  async () => {
    const result = await ChatService.patch('channels', url, changes);
    if (!isSuccess(result)) KitSnack.show(i18n.t('messaging:saveError'));
    return isSuccess(result);
  };

export const deleteChannel =
  (url: string): ChatThunk =>
  async (dispatch, getState) => {
    const result = await ChatService.delete('channels', url);
    if (isSuccess(result))
      dispatch(updateChannelList(without(url, getState().system.channelsList)));
    else KitSnack.show(i18n.t('messaging:deleteChannelError'));
    return isSuccess(result);
  };

/** Takes a channel out of the user's list. */
const dropChannel =
  ({ url, isPublic }: GroupChannel): ChatThunk<void> =>
  (dispatch, getState) => {
    const { channelsList, publicChannels } = getState().system;
    if (!channelsList) return;
    if (isPublic) dispatch(updatePublicChannelList(publicChannels));
    dispatch(updateChannelList(without(url, channelsList)));
  };

/**
 * Closes a channel that the user has left, deleted or hidden. Returns whether it was still open: people
 * may have gone on to another conversation during a slow request.
 */
export const closeChannel =
  ({ url }: Pick<GroupChannel, 'url'>): ChatThunk<boolean> =>
  (dispatch, getState) => {
    const isOpen = getState().chat.channel?.url === url;
    if (isOpen) dispatch(setChannel(null));
    return isOpen;
  };

export const onLeaveChannelPress =
  (channel: GroupChannel): ChatThunk =>
  async (dispatch, getState) => {
    const memberId = `${channel.url}_${getState().system.user?.userId}`;
    leavingUrl = channel.url;
    const result = await ChatService.delete('channel-members', memberId);
    leavingUrl = undefined;
    if (!isSuccess(result)) {
      log('Error leaving channel: ', result);
      return false;
    }
    dispatch(dropChannel(channel));
    return true;
  };

/** Hides a channel until it gets a new message. */
export const hideChannel =
  (channel: GroupChannel): ChatThunk =>
  dispatch =>
    attempt('Error hiding channel: ', async () => {
      await sbHideGroupChannel(channel.url);
      // a message may have come meanwhile, with which the channel has returned
      const { isHidden } = await channel.refresh().catch(() => ({ isHidden: true }));
      if (isHidden) dispatch(dropChannel(channel));
    });

export const setPushPreference =
  (preference: `${PushPreference}`, url: string): ChatThunk =>
  dispatch =>
    attempt('Error setting push pref: ', async () => {
      await sbSetPushPreference(preference, url);
      dispatch(updatePushPref(preference));
    });

// People

/** Loads everybody who uses the church's chat. */
export const getUserList = (): ChatThunk => async dispatch => {
  const query = sbCreateApplicationUserListQuery();
  const users = query && (await forThisUser(sbGetAppUsers(query)).catch(() => undefined));
  if (users) dispatch(updateUserList(users));
  return Boolean(users);
};

/** Signs the user out of the whole app. */
export const universalLogout =
  (isSilent = false): ChatThunk<Promise<void>> =>
  async dispatch => {
    if (hostPlatform === 'web') await dispatch(logout(isSilent));
    else dispatchShellAction({ handler: 'appUser', command: 'logOut' });
  };
