import { type ItemWithVideo, parseVideoOutputs } from '~/player/video/parseVideoOutputs';

/** The channel of a broadcast. */
export interface ChatChannelRecord {
  /** The platform's id. */
  uuid: string;
  /** The address at the chat service. */
  chat_client_channel_id: string;
}

interface Broadcast {
  status?: string;
  start_at?: string;
  _embedded?: { channel?: ChatChannelRecord };
}

/** A media item that is streamed live. */
export type LiveStream = ItemWithVideo & {
  title?: string;
  short_code?: string;
  _embedded?: { broadcast?: Broadcast };
};

export const isLiveStatus = (status = '') => ['scheduled', 'live'].includes(status);

export const channelOf = (stream?: LiveStream) => stream?._embedded?.broadcast?._embedded?.channel;

/** Whether the stream has no video or no chat yet. They may be added shortly before it starts. */
export function isIncomplete(stream: LiveStream) {
  const isLive = isLiveStatus(stream._embedded?.broadcast?.status);
  return !parseVideoOutputs(stream) || (isLive && !channelOf(stream));
}
