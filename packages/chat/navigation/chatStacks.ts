import { AUTH_STACK } from '~/auth/authConstants';

import { chatConstants } from '../chatConstants';

const {
  ACCEPT_INVITATION_SCREEN,
  ACCOUNT_SCREEN,
  ADD_MEETING_LOCATION,
  ADD_MEETING_SCHEDULE,
  APP_STACK,
  BIBLE_LOCATION_SCREEN,
  BLOCKED_USER_LIST_SCREEN,
  CHANNEL_DETAILS_MODAL,
  CHANNEL_DETAILS_SCREEN,
  CHANNEL_LIST_SCREEN,
  CHAT_SCREEN,
  CHAT_SETTINGS_MODAL,
  CHAT_SETTINGS_SCREEN,
  CHAT_THREAD_SCREEN,
  CREATE_CHANNEL_MODAL,
  CREATE_DIRECT_MODAL,
  DISCOVER_TAB,
  EDIT_CHANNEL_SCREEN,
  GIF_SCREEN,
  GROUP_EVENTS_LIST_SCREEN,
  INVITE_SCREEN,
  JOIN_REQUESTS_SCREEN,
  MAIN_STACK,
  MEDIA_DETAIL_SCREEN,
  MEDIA_SELECTION_SCREEN,
  POLL_RESULTS_MODAL,
  POLL_SCREEN,
  PRAYER_LIST_SCREEN,
  PRAYER_REQUEST_SCREEN,
  THREADS_TAB,
  VISIBILITY_AND_ENROLLMENT_SCREEN,
} = chatConstants;

/** The stacks inside `APP_STACK`, with their screens. The first one is at the bottom of the stack. */
export const innerStacks = {
  [MAIN_STACK]: [
    CHANNEL_LIST_SCREEN,
    CHAT_SCREEN,
    CHAT_THREAD_SCREEN,
    THREADS_TAB,
    PRAYER_LIST_SCREEN,
    MEDIA_DETAIL_SCREEN,
    JOIN_REQUESTS_SCREEN,
    DISCOVER_TAB,
  ],
  [CHANNEL_DETAILS_MODAL]: [
    CHANNEL_DETAILS_SCREEN,
    EDIT_CHANNEL_SCREEN,
    VISIBILITY_AND_ENROLLMENT_SCREEN,
    ADD_MEETING_LOCATION,
    ADD_MEETING_SCHEDULE,
    INVITE_SCREEN,
    GROUP_EVENTS_LIST_SCREEN,
  ],
  [CHAT_SETTINGS_MODAL]: [CHAT_SETTINGS_SCREEN, BLOCKED_USER_LIST_SCREEN],
} as const;

export type InnerStack = keyof typeof innerStacks;

/** The screens that open directly in `APP_STACK`, above the main stack. */
export const modalScreens = [
  CREATE_CHANNEL_MODAL,
  CREATE_DIRECT_MODAL,
  GIF_SCREEN,
  POLL_SCREEN,
  POLL_RESULTS_MODAL,
  PRAYER_REQUEST_SCREEN,
  MEDIA_SELECTION_SCREEN,
  BIBLE_LOCATION_SCREEN,
  ACCOUNT_SCREEN,
  ACCEPT_INVITATION_SCREEN,
  AUTH_STACK,
] as const;

export type ModalScreen = (typeof modalScreens)[number];

/** A screen that people can see. */
export type ChatScreenName = (typeof innerStacks)[InnerStack][number] | ModalScreen;

/** The names of the stacks around a screen, from the outside in, and of the screen itself. */
export function getWay(screen: ChatScreenName): string[] {
  const stack = Object.entries(innerStacks).find(([, screens]) =>
    (screens as readonly string[]).includes(screen),
  );
  return stack ? [APP_STACK, stack[0], screen] : [APP_STACK, screen];
}
