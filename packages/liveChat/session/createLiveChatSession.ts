import debug from 'debug';

import {
  chatServiceResources,
  ChatSessionError,
  type ChatToken,
} from '~/chatClient/chatServiceResources';
import { isFinal } from '~/kit/utilities/errorBodies';

const log = debug('umo:liveChat:Chat');
const logToken = debug('umo:chat:token');

export function isChatTokenValid(token?: ChatToken) {
  if (!token) return false;
  if (!token.expires_at) {
    logToken('chat token does not expire');
    return true;
  }
  const minutesLeft = (Date.parse(token.expires_at) - Date.now()) / 60_000;
  logToken('chat token expires in', minutesLeft, 'minutes');
  return minutesLeft > 0;
}

/** Turns the signed-in user into a user of the chat service. */
export async function createLiveChatSession(appKey?: string, token?: string | null) {
  if (!appKey || !token) throw new Error('appKey or token is missing');
  log('createChatSession');
  try {
    const session = await chatServiceResources.createChatSessionV2({ appKey, token });
    log('validate chat token');
    if (!isChatTokenValid(session._embedded['chat-token'])) throw new Error('Invalid chat token');
    return session;
  } catch (error) {
    log('Failed to get session.', error);
    throw new Error('Invalid chat session', { cause: error });
  }
}

/** Whether the platform has refused a session: another attempt would get the same answer. */
export const isRefusal = ({ cause }: Error) => cause instanceof ChatSessionError && isFinal(cause);
