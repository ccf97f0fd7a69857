import type { ChatChannel } from './chat/world.ts';
import type { Fixtures } from './fixtures.ts';
import type { Service } from './http/service.ts';

interface Broadcast {
  id: string;
  media_item: string;
  /** Default: follows from `start_at` and `end_at`. */
  status?: 'scheduled' | 'live' | 'ended' | 'on-demand' | 'never-happened';
  start_at: string;
  /** When the stream really began. Default: at `start_at`, once that is over. */
  actual_start_at?: string;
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
  actual_start_at:
    broadcast.actual_start_at ?? (hasBegun(broadcast) ? broadcast.start_at : undefined),
  status: broadcast.status ?? statusByClock(broadcast),
  _links: { self: { href: `{origin}/live/v1/broadcasts/${broadcast.id}` } },
});

const hasBegun = ({ start_at }: Broadcast) => Date.now() >= Date.parse(start_at);

function statusByClock(broadcast: Broadcast) {
  if (!hasBegun(broadcast)) return 'scheduled';
  return Date.now() < Date.parse(broadcast.end_at) ? 'live' : 'ended';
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
