import { createAction, createReducer, type PayloadActionCreator } from '@reduxjs/toolkit';

import type { GroupChannel, GroupMessage, GroupUser } from '~/chatClient/GroupChannel';

import type { ChannelMember, PendingInvite } from './records';

/** Messages after this time may be missing in a list, in milliseconds. 0: nothing is loaded yet. */
export interface Gap {
  since: number;
}

/** The open conversation. */
export interface ChatState {
  /** Newest first. In a thread: the first message, then its replies. */
  messageList: GroupMessage[];
  /** Null while `messageList` is complete. Only then the conversation may count as read. */
  gap: Gap | null;
  /** The prayer requests of the conversation, newest first. */
  prayerList: GroupMessage[];
  memberList: ChannelMember[];
  invitedList: PendingInvite[];
  channel: GroupChannel | null;
  channelName?: string;
  /** Says who was typing, or an empty text. */
  userTyping: string | null;
  /** Whether invitations are being sent. */
  isLoading: boolean;
  /** Whether replies in the open thread are sent to the channel as well. */
  sendToChannel: boolean;
  /** Whether an invitation was accepted on a small web page, which then offers the app. */
  inviteAccepted: boolean;
  blockedUserList?: GroupUser[];
  /** The id of the first message of the open thread. */
  parentMessageId?: number;

  // results that a screen shows once and then clears
  addedUsersList: string | null;
}

const chatInitialChatState: ChatState = {
  messageList: [],
  gap: null,
  prayerList: [],
  memberList: [],
  invitedList: [],
  channel: null,
  channelName: '',
  addedUsersList: null,
  userTyping: null,
  isLoading: false,
  sendToChannel: false,
  inviteAccepted: false,
};

export const updateMessageList = createAction<readonly GroupMessage[]>('UPDATE_MESSAGE_LIST');
export const setGap = createAction<Gap | null>('SET_GAP');
export const updatePrayerList = createAction<readonly GroupMessage[]>('UPDATE_PRAYER_LIST');
export const setUserTyping = createAction<string | null>('SET_USER_TYPING');
export const updateMemberList = createAction<ChannelMember[]>('UPDATE_MEMBER_LIST');
export const updateBlockedUserList = createAction<GroupUser[] | undefined>(
  'UPDATE_BLOCKED_USER_LIST',
);
export const updateInvitedList = createAction<PendingInvite[]>('UPDATE_INVITED_LIST');
export const setIsLoading = createAction<boolean>('SET_IS_LOADING');
export const setAddedUsers = createAction<string | null>('SET_ADDED_USERS');
/** Only stores the channel. Screens use `setChannel`, which also ends the last one's events. */
export const storeChannel = createAction<GroupChannel | null>('SET_CHANNEL');
export const setChannelName = createAction<string | undefined>('SET_CHANNEL_NAME');
export const setParentMessageId = createAction<number | undefined>('SET_PARENT_MESSAGE_ID');
export const setSendToChannel = createAction<boolean>('SET_SEND_TO_CHANNEL');
export const setInviteAccepted = createAction<boolean>('SET_INVITE_ACCEPTED');
export const resetChatState = createAction('RESET_CHAT_STATE');

export const chatReducer = createReducer(chatInitialChatState, ({ addCase }) => {
  const set = <Name extends keyof ChatState>(
    action: PayloadActionCreator<ChatState[Name]>,
    name: Name,
  ) => addCase(action, (state, { payload }) => ({ ...state, [name]: payload }));

  set(setGap, 'gap');
  set(setUserTyping, 'userTyping');
  set(updateMemberList, 'memberList');
  set(updateBlockedUserList, 'blockedUserList');
  set(updateInvitedList, 'invitedList');
  set(setIsLoading, 'isLoading');
  set(setAddedUsers, 'addedUsersList');
  set(setChannelName, 'channelName');
  set(setParentMessageId, 'parentMessageId');
  set(setSendToChannel, 'sendToChannel');
  set(setInviteAccepted, 'inviteAccepted');

  addCase(updateMessageList, (state, { payload }) => ({ ...state, messageList: [...payload] }));
  addCase(updatePrayerList, (state, { payload }) => ({ ...state, prayerList: [...payload] }));
  addCase(storeChannel, (state, { payload }) => ({
    ...state,
    channel: payload,
    channelName: payload?.name,
  }));
  addCase(resetChatState, () => chatInitialChatState);
});
