import debug from 'debug';

import type { ChatClient } from '~/chatClient/ChatClient';
import { currentChatClient, getChatClient } from '~/chatClient/chatClients';
import type { GroupUser, ListQuery } from '~/chatClient/GroupChannel';
import { hostPlatform } from '~/kit/host';
import { getPushToken } from '~/kit/NativeHelpers';

import { sbCreateSessionHandler, type SessionHandlerOptions } from './sessionHandler';

const log = debug('umo:chat:utilities:userFunctions');

export const chatClient = () => currentChatClient('groupChat');

export const sbHasUser = () => Boolean(chatClient()?.currentUser);

export const sbIsConnected = () => sbHasUser() && chatClient()?.connectionState === 'OPEN';

/** The client, while it is connected. Otherwise this throws an error with the given message. */
export function connectedClient(message: string) {
  if (!sbIsConnected()) throw new Error(message);
  return chatClient()!;
}

/** Rejects if the user leaves before the response arrives. The next one must not see it. */
export async function forThisUser<Response>(request: Promise<Response>) {
  const client = chatClient();
  const response = await request;
  if (chatClient() !== client) throw new Error('The user has left the chat.');
  return response;
}

interface Connection extends SessionHandlerOptions {
  userId: string;
  /** The token of the chat session. */
  token: string;
  /** The id of the church's chat at the chat service. */
  appId: string;
  /** Ends the connection, also while it is being opened. */
  signal?: AbortSignal;
}

export async function sbConnect({ userId, token, appId, signal, ...options }: Connection) {
  const client = await getChatClient('groupChat', appId);
  const ended = new Error('The sign-in was ended.');
  if (signal?.aborted) throw ended;
  sbCreateSessionHandler(client, options);
  const user = await client.connect(userId, token);
  if (signal?.aborted) {
    void client.disconnect().catch(log);
    throw ended;
  }
  return user as GroupUser;
}

/** Also ends a connection that is only being opened. Never rejects. */
export async function sbDisconnect() {
  await chatClient()
    ?.disconnect()
    .catch(error => log('Failed to disconnect', error));
}

/** Never rejects. */
export async function sbRegisterPushToken() {
  if (hostPlatform === 'web' || !sbIsConnected()) return;
  const token = await getPushToken().catch(() => undefined);
  const client = chatClient();
  if (!token || !client || !sbIsConnected()) return;
  const registration =
    hostPlatform === 'ios'
      ? client.registerAPNSPushTokenForCurrentUser(token)
      : client.registerFCMPushTokenForCurrentUser(token);
  await registration.catch(error => log('Failed to register the push token', error));
}

/** Rejects if that fails: the device would go on getting notifications. */
export async function sbUnregisterPushToken(client: ChatClient) {
  if (hostPlatform === 'web') return;
  const token = await getPushToken().catch(() => undefined);
  if (!token) return;
  const result = await (hostPlatform === 'ios'
    ? client.unregisterAPNSPushTokenForCurrentUser(token)
    : client.unregisterFCMPushTokenForCurrentUser(token));
  // the SDK doesn't reject
  if (result === 'error') throw new Error('The push token is still registered.');
}

export async function sbGetTotalUnreadMessageCount() {
  const client = connectedClient('Not connected. Skipping sbGetTotalUnreadMessageCount');
  return client.groupChannel.getTotalUnreadMessageCount();
}

/** A query for all users of the church's chat, or null while there is no connection. */
export const sbCreateApplicationUserListQuery = () =>
  sbIsConnected() ? chatClient()!.createApplicationUserListQuery({ limit: 100 }) : null;

/** All users of the query, the last page first. If a page can't be read, those of the pages before. */
export async function sbGetAppUsers(
  query: ListQuery<GroupUser> | null,
  users: GroupUser[] = [],
): Promise<GroupUser[]> {
  let found = users;
  try {
    while (query?.hasNext && sbIsConnected()) found = [...(await query.next()), ...found];
  } catch (error) {
    log('Failed to get users', error);
  }
  return found;
}
