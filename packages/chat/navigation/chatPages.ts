import type { ComponentType } from 'react';

import { AUTH_STACK } from '~/auth/authConstants';

import { chatConstants } from '../chatConstants';
import { ChatScreen } from '../conversation/ChatScreen';
import { CreateChannelModal } from '../group/create/CreateChannelModal';
import { CreateDirectScreen } from '../group/create/CreateDirectScreen';
import { ChannelDetailsScreen } from '../group/details/ChannelDetailsScreen';
import { ChannelListScreen } from '../list/ChannelListScreen';
import { BlockPageScreen } from '../pages/BlockPageScreen';
import { EmptyScreen } from '../pages/EmptyScreen';
import { OpenListScreen } from '../pages/OpenListScreen';
import { BlockedUserListScreen } from '../settings/BlockedUserListScreen';
import { ChatSettingsScreen } from '../settings/ChatSettingsScreen';
import type { ChatScreenName } from './chatStacks';

const c = chatConstants;

/**
 * The pages of the chat. They get no properties: use `useRouteParams` and `useChatNavigation`. A screen
 * without a row isn't part of this build, and `canOpen` returns false for it.
 */
export const chatPages: Partial<Record<ChatScreenName, ComponentType>> = {
  [c.CHANNEL_LIST_SCREEN]: ChannelListScreen,

  // the conversation
  [c.CHAT_SCREEN]: ChatScreen,
  [c.CHAT_THREAD_SCREEN]: ChatScreen,
  [c.THREADS_TAB]: EmptyScreen,
  [c.PRAYER_LIST_SCREEN]: EmptyScreen,
  [c.MEDIA_DETAIL_SCREEN]: BlockPageScreen,

  // its people and its group
  [c.CHANNEL_DETAILS_SCREEN]: ChannelDetailsScreen,

  [c.CREATE_CHANNEL_MODAL]: CreateChannelModal,
  [c.CREATE_DIRECT_MODAL]: CreateDirectScreen,

  [c.CHAT_SETTINGS_SCREEN]: ChatSettingsScreen,
  [c.BLOCKED_USER_LIST_SCREEN]: BlockedUserListScreen,

  [c.ACCEPT_INVITATION_SCREEN]: OpenListScreen,
  [AUTH_STACK]: OpenListScreen,
};
