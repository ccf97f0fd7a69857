/*
 * Gives components and hooks named access to the two halves of the chat's state. Two small
 * factories turn the name of a field into a selector that returns the stored value itself, so
 * `useSelector` renders again only when a reducer has put another value there. A selector that
 * builds a new array needs `createSelector` for the same effect.
 */
import { createSelector } from '@reduxjs/toolkit';

import { ChannelType, MemberRole } from '../messagingEnums';
import type { ChatState } from './chatSlice';
import type { ChatRootState } from './chatStore';
import type { SystemState } from './systemSlice';

/**
 * `Name` stays a literal type, so each selector has the type of its own field and not a union of
 * them all.
 */
const chat =
  <Name extends keyof ChatState>(name: Name) =>
  (state: ChatRootState) =>
    state.chat[name];

const system =
  <Name extends keyof SystemState>(name: Name) =>
  (state: ChatRootState) =>
    state.system[name];

export const currentMessagesSelector = chat('messageList');
export const gapSelector = chat('gap');
export const currentPrayerSelector = chat('prayerList');
export const userTypingSelector = chat('userTyping');
export const memberListSelector = chat('memberList');
/** The members who manage the channel. */
export const ownerListSelector = createSelector([memberListSelector], members =>
  members.filter(({ role }) => role === MemberRole.Operator),
);
export const blockedUserListSelector = chat('blockedUserList');
export const invitedListSelector = chat('invitedList');
export const chatIsLoadingSelector = chat('isLoading');
export const addedUsersSelector = chat('addedUsersList');
/** The chat service changes the channel often. The messages of a long list must not read it. */
export const channelSelector = chat('channel');
/**
 * Without an open channel this compares undefined, and so gives false.
 */
export const isDirectSelector = (state: ChatRootState) =>
  state.chat.channel?.customType === ChannelType.Direct;
/**
 * `storeChannel` sets it together with the channel, and `setChannelName` can change it alone.
 */
export const channelNameSelector = chat('channelName');
export const parentMessageIdSelector = chat('parentMessageId');
export const sendToChannelSelector = chat('sendToChannel');
export const inviteAcceptedSelector = chat('inviteAccepted');

export const userSelector = system('user');
export const userIdSelector = system('userId');
export const userListSelector = system('userList');
/**
 * Null until a list is loaded, which differs from an empty list: events about channels don't begin
 * one.
 */
export const channelListSelector = system('channelsList');
export const publicChannelListSelector = system('publicChannels');
export const appKeySelector = system('appKey');
export const appIdSelector = system('appId');
export const appTitleSelector = system('appTitle');
export const userTokenSelector = system('userToken');
export const accessTokenSelector = system('accessToken');
export const environmentSelector = system('environment');
export const systemErrorSelector = system('systemError');
export const canCreateDirectMessageSelector = system('canCreateDirectMessage');
export const canCreateChannelsSelector = system('canCreateChannels');
export const deletedChannelSelector = system('deletedChannel');
export const viewIsReadySelector = system('viewIsReady');
export const appBrandingSelector = system('appBranding');
export const suppressSendbirdBackgroundStateSelector = system('suppressSendbirdBackgroundState');
