import { AppState } from 'react-native';

import { loadScripts } from '~/kit/loadScripts';

import type { ChatClient } from './ChatClient';

/** "formerUser" is for what remains to be done for a user who has signed out of the group chat. */
type Feature = 'liveChat' | 'groupChat' | 'formerUser';

const clients = new Map<Feature, ChatClient>();

const reconnectMs = 10_000;

/**
 * The SDK gives up after about a minute without a network, and only browsers tell it when the network is
 * back. In the background it stays disconnected: `setForegroundState` connects it again.
 */
function keepReconnecting(client: ChatClient) {
  const reconnect = () => {
    const isWanted = AppState.currentState === 'active' && client.connectionState === 'CLOSED';
    if (isWanted) client.reconnect(); // does nothing after `disconnect`
  };
  client.addConnectionHandler('keepReconnecting', {
    // after a pause, because an expired session fails at once
    onReconnectFailed: () => void setTimeout(reconnect, reconnectMs),
  });
}

/**
 * The client of one feature. Each feature has a connection of its own, so that leaving a live stream
 * doesn't interrupt the conversations. After `disconnect`, and for another app, this returns a new
 * client: an unfinished disconnect can't end the next connection.
 */
export async function getChatClient(feature: Feature, appId: string): Promise<ChatClient> {
  // loaded on first use, because it is large and few pages need it
  const { createChatClient } = await loadScripts(() => import('#chatSdk'));
  const current = clients.get(feature);
  if (current?.appId === appId) return current;
  current?.disconnect().catch(() => {});

  const client = createChatClient(appId);
  keepReconnecting(client);
  const disconnect = client.disconnect.bind(client);
  client.disconnect = () => {
    if (clients.get(feature) === client) clients.delete(feature);
    return disconnect();
  };
  clients.set(feature, client);
  return client;
}

/**
 * Takes the client away from a feature, so that the next call of `getChatClient` returns a new one. The
 * caller can finish its work with the old client, and then disconnects it. Until then the old client
 * still receives messages, so this removes its listeners: they would show them to the next user.
 */
export function releaseChatClient(feature: Feature) {
  const client = clients.get(feature);
  clients.delete(feature);
  client?.groupChannel.removeAllGroupChannelHandlers();
  return client;
}

/** The client that a feature has now, if any. */
export const currentChatClient = (feature: Feature) => clients.get(feature);
