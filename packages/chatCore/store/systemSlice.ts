import { createAction, createReducer, type PayloadActionCreator } from '@reduxjs/toolkit';

import type { GroupChannel, GroupUser, PushTriggerOption } from '~/chatClient/GroupChannel';
import { getEnvironment } from '~/kit/environment';

/** The user, the app, and the user's channels. */
export interface SystemState {
  user: GroupUser | null;
  /** The user's id at the chat service. */
  userId?: string;
  channel: GroupChannel | null;
  canCreateDirectMessage: boolean;
  canCreateChannels: boolean;
  /** The token of the chat session. */
  userToken: string;
  /** The user's access token at the platform. */
  accessToken: string;
  /** The address of the platform's chat service. */
  environment: string;
  /** Why the last sign-in to the chat failed, or an empty text. */
  systemError: unknown;
  userList: GroupUser[];
  /** Null until the first page is loaded. */
  channelsList: GroupChannel[] | null;
  publicChannels: GroupChannel[];
  /** The url of a channel that was just deleted. The conversation screen clears it. */
  deletedChannel: string | null;
  /** Whether a page of the user's channels is loading. */
  isLoading: boolean;
  appKey: string;
  orgKey: string;
  /** The id of the church's chat at the chat service. */
  appId: string;
  appTitle: string;
  pushPreference: PushTriggerOption;
  /** Whether the first attempt to connect has ended, successfully or not. */
  viewIsReady: boolean;
  appBranding: { branding: unknown; logo: unknown };
  profileImageUrl: string;
  /** Keeps the connection open while the app is in the background, as while a picker is open. */
  suppressSendbirdBackgroundState: boolean;
}

/** What a sign-out clears. */
const initialPersonalState = {
  user: null,
  userId: undefined,
  channel: null,
  canCreateDirectMessage: false,
  canCreateChannels: false,
  userToken: '',
  accessToken: '',
  systemError: '',
  userList: [],
  channelsList: null,
  publicChannels: [],
  deletedChannel: '',
  isLoading: false,
  viewIsReady: false,
  profileImageUrl: '',
  suppressSendbirdBackgroundState: false,
} satisfies Partial<SystemState>;

/** What only another app clears. */
const initialAppState = {
  appKey: '',
  orgKey: '',
  appId: '',
  appBranding: { branding: null, logo: null },
} satisfies Partial<SystemState>;

export const chatInitialSystemState: SystemState = {
  ...initialPersonalState,
  ...initialAppState,
  environment: getEnvironment().chatService,
  appTitle: 'Quenterra Messaging',
  pushPreference: 'default',
};

type ChatPermissions = Pick<
  SystemState,
  'userId' | 'canCreateDirectMessage' | 'canCreateChannels' | 'userToken'
>;

export const sendbirdLoginSuccess = createAction<GroupUser | null>('LOGIN_SUCCESS');
export const sendbirdLoginFailed = createAction<unknown>('LOGIN_FAIL');
/** For another app. */
export const resetState = createAction('RESET');
export const logoutState = createAction('LOGOUT');
export const resolveAuthSuccess = createAction<ChatPermissions>('RESOLVE_AUTH_SUCCESS');
export const sessionRefreshed = createAction<string>('RESOLVE_SESSION_REFRESH_SUCCESS');
export const setAccessToken = createAction<string>('SET_ACCESS_TOKEN');
export const setAppId = createAction<string>('SET_APP_ID');
export const setAppTitle = createAction<string>('SET_APP_TITLE');
export const setAppKey = createAction<string>('SET_APP_KEY');
export const setOrgKey = createAction<string>('SET_ORG_KEY');
export const setAppBranding = createAction<SystemState['appBranding']>('SET_APP_BRANDING');
export const setProfileImageUrl = createAction<string>('SET_PROFILE_IMAGE_URL');
export const setSuppressSendbirdBackgroundState = createAction<boolean>(
  'SET_SUPPRESS_SENDBIRD_BACKGROUND_STATE',
);
export const setViewReady = createAction<boolean>('SET_VIEW_READY');
export const setDeletedChannel = createAction<string | null>('SET_DELETED_CHANNEL');
export const clearSelectedGroupChannel = createAction('CLEAR_SELECTED_GROUP_CHANNEL');
export const updateGroupChannelProgress = createAction('GROUP_CHANNEL_PROGRESS_START');
export const groupChannelListFailed = createAction('GROUP_CHANNEL_LIST_FAIL');
export const updateChannelList = createAction(
  'UPDATE_CHANNEL_LIST',
  (channelsList: readonly GroupChannel[], append = false) => ({
    payload: { channelsList, append },
  }),
);
export const updatePublicChannelList = createAction<readonly GroupChannel[]>(
  'UPDATE_PUBLIC_CHANNEL_LIST',
);
export const updatePushPref = createAction<PushTriggerOption>('UPDATE_PUSH_PREF');
export const updateUserList = createAction<GroupUser[]>('UPDATE_USER_LIST');

export const systemReducer = createReducer(chatInitialSystemState, ({ addCase }) => {
  const set = <Name extends keyof SystemState>(
    action: PayloadActionCreator<SystemState[Name]>,
    name: Name,
  ) => addCase(action, (state, { payload }) => ({ ...state, [name]: payload }));

  set(sendbirdLoginSuccess, 'user');
  set(sendbirdLoginFailed, 'systemError');
  set(sessionRefreshed, 'userToken');
  set(setAccessToken, 'accessToken');
  set(setAppId, 'appId');
  set(setAppTitle, 'appTitle');
  set(setAppKey, 'appKey');
  set(setOrgKey, 'orgKey');
  set(setAppBranding, 'appBranding');
  set(setProfileImageUrl, 'profileImageUrl');
  set(setSuppressSendbirdBackgroundState, 'suppressSendbirdBackgroundState');
  set(setViewReady, 'viewIsReady');
  set(setDeletedChannel, 'deletedChannel');
  set(updatePushPref, 'pushPreference');
  set(updateUserList, 'userList');

  addCase(resetState, state => ({ ...state, ...initialPersonalState, ...initialAppState }));
  addCase(logoutState, state => ({ ...state, ...initialPersonalState }));
  addCase(resolveAuthSuccess, (state, { payload }) => ({ ...state, ...payload }));
  addCase(clearSelectedGroupChannel, state => ({ ...state, channel: null }));
  addCase(updateGroupChannelProgress, state => ({ ...state, isLoading: true }));
  addCase(groupChannelListFailed, state => ({ ...state, isLoading: false }));
  addCase(updateChannelList, (state, { payload: { channelsList, append } }) => ({
    ...state,
    isLoading: false,
    channelsList: [...((append && state.channelsList) || []), ...channelsList],
  }));
  addCase(updatePublicChannelList, (state, { payload }) => ({
    ...state,
    publicChannels: [...payload],
  }));
});
