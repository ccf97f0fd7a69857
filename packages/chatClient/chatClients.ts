import { loadScripts } from '~/kit/loadScripts';

import type { ChatClient } from './ChatClient';

type Feature = 'liveChat' | 'groupChat';

const clients = new Map<Feature, ChatClient>();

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
  const disconnect = client.disconnect.bind(client);
  client.disconnect = () => {
    if (clients.get(feature) === client) clients.delete(feature);
    return disconnect();
  };
  clients.set(feature, client);
  return client;
}

/** The client that a feature has now, if any. */
export const currentChatClient = (feature: Feature) => clients.get(feature);
