/*
 * Maps the name of each screen that people can see to the component that renders it.
 * `ChatScreenName` is built from the lists in `chatStacks`, from which the navigators also take
 * their screens, so TypeScript demands an entry here for each listed name and rejects a name that
 * isn't listed. Names may share a component: `ChatScreen` renders both a conversation and a
 * thread, and `OpenListScreen` both an invitation and the sign-in route. As pages get no
 * properties, such a component can't learn from its parent which of its names was opened.
 */
import type { ComponentType } from 'react';

import { AUTH_STACK } from '~/auth/authConstants';
import { GroupEventListScreen } from '~/groups/events/GroupEventListScreen';
import { JoinRequestsScreen } from '~/groups/requests/JoinRequestsScreen';

import { BibleSelectionModal } from '../attachments/BibleSelectionModal';
import { GifModal } from '../attachments/GifModal';
import { MediaSelectionScreen } from '../attachments/MediaSelectionScreen';
import { PollScreen } from '../attachments/PollScreen';
import { chatConstants } from '../chatConstants';
import { ChatScreen } from '../conversation/ChatScreen';
import { PollResultModal } from '../conversation/polls/PollResultModal';
import { DiscoverScreen } from '../discover/DiscoverScreen';
import { MessagingTabs } from '../discover/MessagingTabs';
import { CreateChannelModal } from '../group/create/CreateChannelModal';
import { CreateDirectScreen } from '../group/create/CreateDirectScreen';
import { ChannelDetailsScreen } from '../group/details/ChannelDetailsScreen';
import { AddMeetingLocationScreen } from '../group/edit/AddMeetingLocationScreen';
import { AddMeetingScheduleScreen } from '../group/edit/AddMeetingScheduleScreen';
import { EditChannelScreen } from '../group/edit/EditChannelScreen';
import { VisibilityAndEnrollmentScreen } from '../group/edit/VisibilityAndEnrollmentScreen';
import { InvitePage } from '../group/people/InvitePage';
import { AccountScreen } from '../pages/AccountScreen';
import { BlockPageScreen } from '../pages/BlockPageScreen';
import { OpenListScreen } from '../pages/OpenListScreen';
import { PrayerListScreen } from '../prayers/PrayerListScreen';
import { PrayerRequestScreen } from '../prayers/PrayerRequestScreen';
import { BlockedUserListScreen } from '../settings/BlockedUserListScreen';
import { ChatSettingsScreen } from '../settings/ChatSettingsScreen';
import { ThreadListScreen } from '../threads/ThreadListScreen';
import type { ChatScreenName } from './chatStacks';

/**
 * The keys below are these constants, not copies of their text, so they stay equal to the names in
 * `chatStacks` and `chatLinking`. A new screen needs its constant, a place in `chatStacks` and an
 * entry here, and for the main stack also a header in `mainHeaders`. An address in `chatLinking`
 * is optional: `GIF_SCREEN` has none, so the browser keeps the address of the screen below.
 */
const c = chatConstants;

/** The pages of the chat. They get no properties: use `useRouteParams` and `useChatNavigation`. */
export const chatPages: Record<ChatScreenName, ComponentType> = {
  [c.CHANNEL_LIST_SCREEN]: MessagingTabs,

  // the conversation
  [c.CHAT_SCREEN]: ChatScreen,
  [c.CHAT_THREAD_SCREEN]: ChatScreen,
  [c.THREADS_TAB]: ThreadListScreen,
  [c.PRAYER_LIST_SCREEN]: PrayerListScreen,
  [c.MEDIA_DETAIL_SCREEN]: BlockPageScreen,

  [c.JOIN_REQUESTS_SCREEN]: JoinRequestsScreen,
  [c.DISCOVER_TAB]: DiscoverScreen,

  // what people can attach to it
  [c.GIF_SCREEN]: GifModal,
  [c.PRAYER_REQUEST_SCREEN]: PrayerRequestScreen,
  [c.MEDIA_SELECTION_SCREEN]: MediaSelectionScreen,
  [c.POLL_SCREEN]: PollScreen,
  [c.POLL_RESULTS_MODAL]: PollResultModal,
  [c.BIBLE_LOCATION_SCREEN]: BibleSelectionModal,

  // its people and its group
  [c.CHANNEL_DETAILS_SCREEN]: ChannelDetailsScreen,
  [c.EDIT_CHANNEL_SCREEN]: EditChannelScreen,
  [c.VISIBILITY_AND_ENROLLMENT_SCREEN]: VisibilityAndEnrollmentScreen,
  [c.ADD_MEETING_LOCATION]: AddMeetingLocationScreen,
  [c.ADD_MEETING_SCHEDULE]: AddMeetingScheduleScreen,
  [c.INVITE_SCREEN]: InvitePage,
  [c.GROUP_EVENTS_LIST_SCREEN]: GroupEventListScreen,

  [c.CREATE_CHANNEL_MODAL]: CreateChannelModal,
  [c.CREATE_DIRECT_MODAL]: CreateDirectScreen,

  [c.ACCOUNT_SCREEN]: AccountScreen,
  [c.CHAT_SETTINGS_SCREEN]: ChatSettingsScreen,
  [c.BLOCKED_USER_LIST_SCREEN]: BlockedUserListScreen,

  [c.ACCEPT_INVITATION_SCREEN]: OpenListScreen,
  [AUTH_STACK]: OpenListScreen,
};
