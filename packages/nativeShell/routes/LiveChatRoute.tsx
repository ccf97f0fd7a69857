/*
 * Takes the id from the screen's own parameters, or else from the shell's route, and renders the
 * chat with it. An empty id, as from '/live/', renders nothing, so no chat starts without one.
 */
import debug from 'debug';
import type { ComponentType } from 'react';

import { loadWhenStarted } from '~/kit/loadWhenStarted';

import { useRouteIdParam } from './useRouteIdParam';

const log = debug('keld:nativeShell:liveChat:');

// its scripts are large, and most people never open a live stream
const { StartedRoot } = loadWhenStarted(
  async () => (await import('~/liveChat/LiveChatScreen')).LiveChatScreen,
);
const LiveChat = StartedRoot as ComponentType<{ mediaItemId: string }>;

export function LiveChatRoute({ route }: { route: string }) {
  const id = useRouteIdParam(route);
  log('Launching liveChat route', id);
  return id ? <LiveChat mediaItemId={id} /> : null;
}
