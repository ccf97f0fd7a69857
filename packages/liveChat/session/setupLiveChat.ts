import debug from 'debug';

import type { ChatChannel } from '~/chatClient/ChatClient';
import { currentChatClient } from '~/chatClient/chatClients';

import { createLiveChatSession } from './createLiveChatSession';
import { openChannelFunctions } from './openChannelFunctions';
import { sbCreateSessionHandler } from './sbCreateSessionHandler';

const log = debug('umo:liveChat:Chat');

const { sbConnect, sbDisconnect, sbEnterOpenChannel, sbInitialize } = openChannelFunctions;

/** The channel that a user has entered. */
export interface Room {
  openChannel: ChatChannel;
  /** The user's id at the chat service. */
  userId: string;
}

interface SetupOptions {
  appKey: string;
  /** The open channel's address at the chat service. */
  channelUrl: string;
  /** Returns the access token of the user, or nothing if there is none. */
  getUserToken(): Promise<string | null | undefined>;
  /** The session could not be renewed: set the chat up again. */
  onSessionLost(): void;
  onSessionRefreshed(): void;
  /** Ends the set-up when the user leaves. */
  signal: AbortSignal;
}

/** Signs the user in to the chat service and enters the channel. */
export async function setupLiveChat({
  appKey,
  channelUrl,
  getUserToken,
  onSessionLost,
  onSessionRefreshed,
  signal,
}: SetupOptions): Promise<Room> {
  const checkIsWanted = () => {
    if (signal.aborted) throw new Error('The user has left the chat');
  };

  log('setup 1 - create chat session');
  const session = await createLiveChatSession(appKey, await getUserToken());
  const { 'chat-user': user, 'chat-app': app, 'chat-token': token } = session._embedded;
  checkIsWanted();

  log('setup 2 - initialize sendbird');
  const lastUser = currentChatClient('liveChat')?.currentUser;
  if (lastUser && lastUser.userId !== user.id) void sbDisconnect();
  await sbInitialize(app.chat_client_app_id);
  checkIsWanted();

  log('setup 3 - setup sendbird session handler');
  sbCreateSessionHandler({
    onSessionLost,
    onSessionRefreshed,
    async onFetchSessionToken() {
      log('onFetchSessionToken');
      try {
        const renewed = await createLiveChatSession(appKey, await getUserToken());
        return renewed._embedded['chat-token'].token;
      } catch (error) {
        log('unable to refresh chat-user token', error);
        return undefined;
      }
    },
  });

  log('setup 4 - connect to sendbird instance');
  await sbConnect(user.id, token.token);
  checkIsWanted();

  log('setup 5 - enter open channel');
  const openChannel = await sbEnterOpenChannel(channelUrl);
  if (signal.aborted) void openChannel.exit().catch(log);
  checkIsWanted();
  return { openChannel, userId: user.id };
}
