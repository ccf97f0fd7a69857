/*
 * Trades the signed-in user's platform token for a new chat session token whenever the SDK asks
 * for one. The handler set on the client runs `renewSession`, which passes the new token to
 * `onSessionTokenRefreshed` before the SDK gets it.
 */
import debug from 'debug';

import type { ChatClient } from '~/chatClient/ChatClient';
import { chatServiceResources } from '~/chatClient/chatServiceResources';
import { logError } from '~/kit/crashReporter';

const log = debug('umo:chat:utilities:sessionHandler');

/** Returns the access token of the signed-in user, or nothing if there is none. */
export type GetUserToken = () => Promise<string | null | undefined>;

export interface SessionHandlerOptions {
  appKey: string;
  getValidatedUserToken: GetUserToken;
  onSessionTokenRefreshed(token: string): void;
}

/** Gives the chat service a new token whenever a session ends. */
export function sbCreateSessionHandler(
  client: Pick<ChatClient, 'setSessionHandler'>,
  { appKey, getValidatedUserToken, onSessionTokenRefreshed }: SessionHandlerOptions,
) {
  async function renewSession() {
    // Asked for anew at each renewal, since the user's token may have changed since the chat was
    // connected.
    const userToken = await getValidatedUserToken();
    if (!userToken) throw new Error('no end-user token available');
    const session = await chatServiceResources.createChatSession({ appKey, token: userToken });
    const { token } = session._embedded?.['chat-token'] ?? {};
    if (!token) throw new Error('Unable to get session token');
    onSessionTokenRefreshed(token);
    return token;
  }

  client.setSessionHandler({
    // A missing token, a failed request or a throwing callback all end in `reject`, so the SDK
    // isn't left waiting.
    onSessionTokenRequired: (resolve, reject) => void renewSession().then(resolve, reject),
    onSessionClosed: () => log('session closed'),
    onSessionRefreshed: () => log('session refreshed'),
    onSessionError(error) {
      error.message = `Sendbird session refresh error: ${error.message}`;
      logError(error);
    },
  });
}
