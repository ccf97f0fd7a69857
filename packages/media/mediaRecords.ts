import type { BroadcastStatus } from '~/player/KitPlayerProps';

interface Link {
  href?: string;
}

export interface MediaImage {
  type?: 'wide' | 'square' | 'banner' | 'logo';
  width?: number;
  height?: number;
  average_color_hex?: string;
  vibrant_color_hex?: string;
  /** `dynamic` is a URL template, for `parseImageUrl`. */
  _links?: { dynamic?: Link; related?: Link };
}

export interface MediaOutput {
  /** In milliseconds. */
  duration?: number;
  _links?: { related?: Link; download?: Link };
}

export interface Broadcast {
  id?: string;
  status?: BroadcastStatus;
  start_at?: string;
  chat?: { enabled?: boolean };
}

/** A sermon, talk or live stream, as the media service sends it. */
export interface MediaItem {
  id: string;
  app_key?: string;
  short_code?: string;
  slug?: string;
  status?: string;
  title?: string;
  subtitle?: string | null;
  /** In UTC. Only the day is shown. */
  date?: string | null;
  /** One or more names, separated by ",". */
  speaker?: string | null;
  /** OSIS references. */
  scriptures?: string[] | null;
  tags?: string[] | null;
  /** HTML. */
  summary?: string | null;
  summary_text?: string | null;
  external_audio_url?: string | null;
  external_m3u8_url?: string | null;
  external_video_url?: string | null;
  outline_button_title?: string | null;
  outline_button_url?: string | null;
  website_button_title?: string | null;
  website_button_url?: string | null;
  web_video_button_title?: string | null;
  web_video_button_url?: string | null;
  /** Only what the request includes. */
  _embedded?: {
    images?: MediaImage[];
    audio?: { _embedded?: { 'audio-outputs'?: MediaOutput[] } } | null;
    video?: {
      _embedded?: { playlists?: MediaOutput[]; 'video-outputs'?: MediaOutput[] };
    } | null;
    document?: { _links?: { related?: Link } } | null;
    broadcast?: Broadcast | null;
    'media-series'?: MediaSeries | null;
  };
}

/** A series of media items, as the media service sends it. */
export interface MediaSeries {
  id: string;
  short_code?: string;
  slug?: string;
  status?: string;
  title?: string;
  subtitle?: string | null;
  /** HTML. */
  summary?: string | null;
  _embedded?: {
    images?: MediaImage[];
    /** Only users with one of these roles may open the series. Without roles it is public. */
    'media-series-end-user-access-roles'?: { end_user_access_role_id: string }[];
  };
}

export const audioOutputsOf = (item?: MediaItem) =>
  item?._embedded?.audio?._embedded?.['audio-outputs'] ?? [];

export const findImage = (record: MediaItem | MediaSeries | undefined, type: MediaImage['type']) =>
  record?._embedded?.images?.find(image => image.type === type);
