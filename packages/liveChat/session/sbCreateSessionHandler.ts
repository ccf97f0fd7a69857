import debug from 'debug';

import { currentChatClient } from '~/chatClient/chatClients';

const log = debug('umo:liveChat:utils:SbCreateSessionHandler');

interface SessionHandlerOptions {
  /** Returns a new session token, or nothing if there is none. */
  onFetchSessionToken(): Promise<string | undefined>;
  onSessionRefreshed(): void;
  /** The session could not be renewed. */
  onSessionLost(): void;
}

/** Gives the chat service a new token whenever a session ends. */
export function sbCreateSessionHandler({
  onFetchSessionToken,
  onSessionRefreshed,
  onSessionLost,
}: SessionHandlerOptions) {
  const client = currentChatClient('liveChat');
  if (!client) return log('Sendbird session instance not found');
  client.setSessionHandler({
    onSessionTokenRequired(resolve, reject) {
      void onFetchSessionToken().then(token =>
        token ? resolve(token) : reject(new Error('No session token available')),
      );
    },
    onSessionRefreshed,
    onSessionClosed() {
      log('session closed');
      onSessionLost();
    },
    onSessionError(error) {
      log(`Sendbird session refresh error: ${error.message}`);
      onSessionLost();
    },
  });
}
