import debug from 'debug';

import { AuthService } from '~/auth/AuthService';
import { loadUserToken } from '~/auth/loadUserToken';
import type { ChatClient } from '~/chatClient/ChatClient';
import { getChatClient, releaseChatClient } from '~/chatClient/chatClients';
import { keepTrying } from '~/chatClient/keepTrying';
import { logError } from '~/kit/crashReporter';
import { hostPlatform } from '~/kit/host';
import i18n from '~/kit/i18n';
import { KitSnack } from '~/kit/KitComponents';
import { getActiveAppKey } from '~/kit/NativeHelpers';
import { isTemporary } from '~/kit/utilities/failures';
import { within } from '~/kit/utilities/within';
import type { ServiceResponse } from '~/service/ServiceResponse';

import {
  removeStoredIds,
  retrieveUserIdFromDevice,
  saveAppIdToDevice,
  saveEndUserIdToDevice,
  saveUserIdToDevice,
} from '../deviceStorage';
import { showUnread } from '../sdk/messageFunctions';
import type { GetUserToken } from '../sdk/sessionHandler';
import {
  sbConnect,
  sbDisconnect,
  sbRegisterPushToken,
  sbUnregisterPushToken,
} from '../sdk/userFunctions';
import { type ChatUserInfo, userService } from '../service/userService';
import { resetChatState } from './chatSlice';
import chatStore, { type ChatThunk } from './chatStore';
import {
  logoutState,
  resetState,
  resolveAuthSuccess,
  sendbirdLoginFailed,
  sendbirdLoginSuccess,
  sessionRefreshed,
  setAccessToken,
  setAppId,
  setAppKey,
  setViewReady,
  type SystemState,
} from './systemSlice';

const log = debug('umo:chat:store:session');

// Signing in

const maxRetries = 3;
/** Only a success resets them, so that "Retry" after many failures sends one request. */
const retries = { session: 0, connection: 0 };

/** Ends the sign-in that is under way, with its retries. */
let signIn = new AbortController();

const statusOf = (error: any): number | undefined => error?.status ?? error?.response?.status;

/** Whether the platform's chat service may give a session later. */
const canRetry = (error: unknown) =>
  isTemporary({
    status: statusOf(error) ?? -1,
    isFromNetwork: (error as ServiceResponse).isFromNetwork,
  });

const report = (error: unknown, label: string, unreported: number[]) => {
  if (!unreported.includes(statusOf(error) ?? -1)) logError(error, { tags: { label } });
};

function retryLater(step: keyof typeof retries, retry: () => void) {
  retries[step]++;
  setTimeout(retry, retries[step] * 1000);
}

/** Ends the sign-in and the connection. The next consumer of the chat signs in again. */
export const disconnectChat = (): ChatThunk<Promise<void>> => dispatch => {
  signIn.abort();
  dispatch(setViewReady(false));
  return sbDisconnect();
};

/** Signs the user in to the chat. A new sign-in replaces the last one. */
export const resolveChatUserThunk =
  (getValidatedUserToken: GetUserToken): ChatThunk<Promise<void>> =>
  dispatch => {
    signIn.abort();
    signIn = new AbortController();
    return dispatch(createSession(getValidatedUserToken, signIn.signal));
  };

const createSession =
  (getValidatedUserToken: GetUserToken, signal: AbortSignal): ChatThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (signal.aborted) return;
    const token = await getValidatedUserToken();
    if (signal.aborted) return;
    if (!token) {
      log('No access token');
      dispatch(sendbirdLoginFailed('missing access token'));
      return;
    }
    try {
      const info = await requestUserInfo(getState().system, token);
      if (signal.aborted) return;
      const { appId, endUserId, userId, userToken } = info;
      void Promise.all([
        saveAppIdToDevice(appId),
        saveUserIdToDevice(userId),
        saveEndUserIdToDevice(endUserId),
      ]).catch(log);
      dispatch(storeSession(info));
      await dispatch(connect(userId, userToken, appId, getValidatedUserToken, signal));
      if (signal.aborted) return;
      dispatch(setViewReady(true));
      retries.session = 0;
    } catch (error) {
      if (signal.aborted) return;
      if (canRetry(error) && retries.session < maxRetries) {
        retryLater('session', () => void dispatch(createSession(getValidatedUserToken, signal)));
        return;
      }
      // eslint-disable-next-line no-restricted-syntax -- only for the log
      report(error, 'messaging:chat-sessions', [0, 403, 404, 429]);
      dispatch(sendbirdLoginFailed(error));
    }
  };

/** Connects to the chat service. Resolves after the first attempt, also if it has failed. */
const connect =
  (
    userId: string,
    token: string,
    appId: string,
    getValidatedUserToken: GetUserToken,
    signal: AbortSignal,
  ): ChatThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (signal.aborted) return;
    try {
      const user = await sbConnect({
        userId,
        token,
        appId,
        signal,
        appKey: getState().system.appKey,
        getValidatedUserToken,
        onSessionTokenRefreshed: newToken => void dispatch(sessionRefreshed(newToken)),
      });
      dispatch(sendbirdLoginSuccess(user));
      void sbRegisterPushToken();
      retries.connection = 0;
    } catch (error) {
      if (signal.aborted) return;
      if (retries.connection < maxRetries) {
        const retry = connect(userId, token, appId, getValidatedUserToken, signal);
        retryLater('connection', () => void dispatch(retry));
        return;
      }
      report(error, 'messaging:sb-connect', [0, 429]);
      dispatch(sendbirdLoginFailed(error));
    }
  };

const requestUserInfo = (
  { appKey, environment }: Pick<SystemState, 'appKey' | 'environment'>,
  token: string | null,
) => userService.getChatUserInfo(appKey, token, `${environment}/chat-sessions`);

const storeSession =
  ({ appId, endUserId: _, ...session }: ChatUserInfo): ChatThunk<void> =>
  dispatch => {
    dispatch(resolveAuthSuccess(session));
    dispatch(setAppId(appId));
  };

// Signing out

/** Whoever signs out in flight mode is often online again within this time. */
const maxEndingMs = 60 * 60_000;

/** Repeats a task for a user who has left, until it succeeds, or `isFinal` is true for its error. */
function keepEnding(task: () => Promise<void>, isFinal = (_error: unknown) => false) {
  const startedAt = Date.now();
  return keepTrying(new AbortController().signal, task, error => {
    log('Failed to end the push notifications', error);
    return isFinal(error) || Date.now() - startedAt > maxEndingMs;
  });
}

/** All former users share one client, so each attempt to end push notifications waits for the last one. */
let lastAttempt = Promise.resolve();

/**
 * Ends the push notifications of a user whom the store has forgotten, and the connection. The chat session
 * needs no platform token, so this also works after the sign-out.
 */
const endPush =
  (
    lastClient: ChatClient | undefined,
    { appId, userId, userToken }: Pick<SystemState, 'appId' | 'userId' | 'userToken'>,
  ): ChatThunk<Promise<void>> =>
  async (_, getState) => {
    try {
      if (lastClient?.connectionState === 'OPEN') return await sbUnregisterPushToken(lastClient);
    } catch (error) {
      log('Failed to unregister the push token', error);
    } finally {
      void lastClient?.disconnect().catch(log);
    }
    if (hostPlatform === 'web' || !userId) return;

    const isBack = () => {
      const { system } = getState();
      return system.userId === userId && system.appId === appId;
    };
    const attempt = async () => {
      if (isBack()) return;
      const client = await getChatClient('formerUser', appId);
      try {
        await client.connect(userId, userToken);
        if (!isBack()) await sbUnregisterPushToken(client);
      } finally {
        void client.disconnect().catch(log);
      }
    };
    await keepEnding(() => (lastAttempt = lastAttempt.then(attempt, attempt)));
  };

/** Forgets the chat's user. The next one never sees anything of the last one. */
export const forgetChatUser = (): ChatThunk<void> => (dispatch, getState) => {
  chatOwner = undefined;
  signIn.abort();
  const client = releaseChatClient('groupChat');
  const { system } = getState();
  void showUnread(0).catch(log);
  dispatch(logoutState());
  dispatch(resetChatState());
  void dispatch(endPush(client, system));
};

/** The user whom the chat belongs to. Undefined until it is known. */
let chatOwner: string | number | undefined;

/** Call this with an id of the signed-in user. If it is another one than before, the chat is emptied. */
export const claimChat =
  (owner?: string | number): ChatThunk<void> =>
  dispatch => {
    if (chatOwner && chatOwner !== owner) dispatch(forgetChatUser());
    chatOwner = owner;
  };

/** Connects the store to an app. What it holds of another app is removed. */
export const bindChat =
  (appKey: string): ChatThunk<void> =>
  (dispatch, getState) => {
    const { appKey: lastAppKey } = getState().system;
    if (lastAppKey === appKey) return;
    if (lastAppKey) {
      signIn.abort();
      void releaseChatClient('groupChat')?.disconnect().catch(log);
      void removeStoredIds();
      dispatch(resetState());
      dispatch(resetChatState());
    }
    dispatch(setAppKey(appKey));
  };

/**
 * Finds out who the user is at the chat service, if the chat has not been open since the app started.
 * Otherwise the device would go on getting their push notifications after the sign-out.
 */
const findFormerSession =
  (signal: AbortSignal): ChatThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { system } = getState();
    if (hostPlatform === 'web' || system.userToken) return;
    try {
      // without a stored id, a session would create a new chat user
      if (!(await retrieveUserIdFromDevice())) return;
      const appKey = system.appKey || (await getActiveAppKey()) || '';
      const lastToken = AuthService.quenterraAccessToken;
      const loadedToken = await loadUserToken(appKey);
      // once the sign-out has gone on, the loaded token and the store can be the next user's
      const token = signal.aborted ? lastToken : loadedToken;
      const findSession = async () => {
        const info = await requestUserInfo({ ...system, appKey }, token);
        if (signal.aborted) void dispatch(endPush(undefined, info));
        else dispatch(storeSession(info));
      };
      await findSession().catch(error => {
        log('Failed to get the session of the chat', error);
        // the sign-out doesn't wait for these attempts
        if (canRetry(error)) void keepEnding(findSession, error => !canRetry(error));
      });
    } catch (error) {
      log('Failed to find the user of the chat', error);
    }
  };

/** A sign-out doesn't wait longer for the chat. */
const sessionTimeoutMs = 5000;

/** Signs the user out of the chat and of the platform. */
export const logout =
  (isSilent = false): ChatThunk<Promise<void>> =>
  async dispatch => {
    signIn.abort();
    signIn = new AbortController();
    await within(sessionTimeoutMs, dispatch(findFormerSession(signIn.signal)));
    const signOut = AuthService.logout().catch(log);
    // now, because somebody else may sign in before the service answers
    dispatch(forgetChatUser());
    void removeStoredIds();
    if (!isSilent) KitSnack.show(i18n.t('messaging:loggedOut'), KitSnack.duration.SUPER_LONG);
    await signOut;
  };

AuthService.addListener('UserLeft', () => chatStore.dispatch(forgetChatUser()), 'chat');
AuthService.addListener(
  'AuthorizationChanged',
  () => chatStore.dispatch(setAccessToken(AuthService.quenterraAccessToken ?? '')),
  'chat',
);
