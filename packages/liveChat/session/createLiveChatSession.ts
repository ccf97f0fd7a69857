import debug from 'debug';

import { chatServiceResources, ChatSessionError } from '~/chatClient/chatServiceResources';
import { isFinal } from '~/kit/utilities/failures';

const log = debug('umo:liveChat:Chat');

/** Turns the signed-in user into a user of the chat service. */
export async function createLiveChatSession(appKey?: string, token?: string | null) {
  if (!appKey || !token) throw new Error('appKey or token is missing');
  log('createChatSession');
  try {
    const session = await chatServiceResources.createChatSessionV2({ appKey, token });
    if (!session._embedded['chat-token']) throw new Error('Missing chat token');
    return session;
  } catch (error) {
    log('Failed to get session.', error);
    throw new Error('Invalid chat session', { cause: error });
  }
}

/** Whether the platform has refused a session: another attempt would get the same answer. */
export const isRefusal = ({ cause }: Error) => cause instanceof ChatSessionError && isFinal(cause);
