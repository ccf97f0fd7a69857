import type { ChatChannel } from './chat/world.ts';
import type { Fixtures } from './fixtures.ts';
import type { Service } from './http/service.ts';

interface Broadcast {
  id: string;
  media_item: string;
  /** Default: follows from `start_at` and `end_at`. */
  status?: 'scheduled' | 'live' | 'ended' | 'on-demand' | 'never-happened';
  start_at: string;
  end_at: string;
  simulated_live: boolean;
  chat: { enabled: boolean };
  /** The id of an open channel, for the chat beside the stream. */
  channel?: string;
}

/** Live streams and their status. */
export const live: Service = {
  token: 'optional',
  routes: {
    'GET /live/v1/broadcasts/:id': ({ params, data }) => ({
      body: broadcastResource(data.find('broadcasts', params.id)),
    }),
  },
};

const broadcastResource = (broadcast: Broadcast) => ({
  ...broadcast,
  status: broadcast.status ?? statusByClock(broadcast),
  _links: { self: { href: `{origin}/live/v1/broadcasts/${broadcast.id}` } },
});

function statusByClock({ start_at, end_at }: Broadcast) {
  const now = Date.now();
  if (now < Date.parse(start_at)) return 'scheduled';
  return now < Date.parse(end_at) ? 'live' : 'ended';
}

/** The broadcast of a media item, or `undefined`. */
export function broadcastOf(data: Fixtures, mediaItemId: string) {
  const broadcast = data
    .list<Broadcast>('broadcasts')
    .find(({ media_item }) => media_item === mediaItemId);
  if (!broadcast) return undefined;
  const { chat, channel: id } = broadcast;
  const channel = data.list<ChatChannel>('chat-channels').find(one => one.id === id);
  return {
    ...broadcastResource(broadcast),
    _embedded: {
      channel: chat.enabled && channel && { uuid: channel.uuid, chat_client_channel_id: id },
    },
  };
}

/** Whether a media item is a stream that has not begun. */
export const isScheduled = (data: Fixtures, mediaItemId: string) =>
  broadcastOf(data, mediaItemId)?.status === 'scheduled';
