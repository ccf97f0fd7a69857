import type { ChatSession } from '~/chatClient/chatServiceResources';
import BaseService from '~/service/BaseService';

/** Who the signed-in user is at the chat service. */
export interface ChatUserInfo {
  /** The id of the church's chat. */
  appId: string;
  canCreateChannels: boolean;
  canCreateDirectMessage: boolean;
  /** The user's id at the platform. */
  endUserId?: string;
  /** The user's id at the chat service. */
  userId: string;
  /** The token of the chat session. */
  userToken: string;
}

/** Signs the user in to the platform's chat service. Rejects with a text or the failed response. */
async function getChatUserInfo(
  appKey: string,
  token: string | null | undefined,
  url: string,
): Promise<ChatUserInfo> {
  const reject = (reason: unknown) => Promise.reject(reason);
  if (!appKey) return reject('No appKey provided');
  if (!token) return reject('End user token is missing');
  const response = await BaseService.Post<ChatSession>({ url, appKey, token });
  if (response.status !== 200 && response.status !== 201) return reject(response);
  if (!response.body) return reject('Missing response body');

  const records = response.body._embedded ?? {};
  for (const name of ['chat-app', 'chat-user', 'chat-token'] as const)
    if (!records[name]) return reject(`No ${name} found in chat-sessions`);
  const { 'chat-app': app, 'chat-user': user, 'chat-token': session } = records;

  return {
    appId: app.chat_client_app_id,
    canCreateChannels: Boolean(user.channel_admin),
    canCreateDirectMessage: Boolean(app.direct_messages_enabled),
    endUserId: user._embedded?.['end-user']?.id,
    userId: user.id,
    userToken: session.token,
  };
}

export const userService = { getChatUserInfo };
