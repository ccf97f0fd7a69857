import type { Fixtures } from './fixtures.ts';
import { embedOnly, listResponse, type Resource } from './http/collection.ts';
import type { Service } from './http/service.ts';
import { imageResource } from './images/resource.ts';
import { broadcastOf } from './live.ts';
import { audioAddress, videoAddress } from './media-files.ts';

/** A sermon, talk or live stream: a record in `fixtures/media-items.json`. */
export interface MediaItem extends Resource {
  id: string;
  app_key: string;
  short_code: string;
  status: string;
  title: string;
  subtitle?: string;
  date?: string;
  /** One or more names, separated by ", ". */
  speaker?: string;
  topics?: string[];
  /** References such as `Ps.23.1-Ps.23.6`. */
  scriptures?: string[];
  /** HTML. */
  summary?: string;
  media_series?: string;
  /** The duration that lists show. Video and audio are as long, see `media-length.ts`. */
  duration_ms?: number;
  audio_only?: boolean;
}

export interface MediaSeries extends Resource {
  id: string;
  app_key: string;
  short_code: string;
  title: string;
  subtitle: string;
  /** HTML. */
  summary: string;
  published_at: string;
}

/** A card that the player shows during a broadcast. */
interface PlayerPrompt extends Resource {
  id: string;
  app_key: string;
  media_item: string;
  title: string;
  body: string;
  /** Seconds from the start of the broadcast. */
  trigger_time: number;
  display_duration_secs: number;
  /** With `default_amounts`, the card offers a few amounts. */
  giving: { default_amounts: boolean };
}

export const media: Service = {
  token: 'required',
  routes: {
    'GET /media/v1/media-items': ({ query, data }) => {
      const items = data.list<MediaItem>('media-items').map(item => mediaItemResource(data, item));
      return listResponse('media-items', items, query);
    },
    'GET /media/v1/media-items/:id': ({ params, query, data }) => {
      const item = mediaItemResource(data, data.find('media-items', params.id));
      return { body: embedOnly(item, query.get('include')) };
    },
    'GET /media/v1/player-prompts': ({ query, data }) => {
      const prompts = data
        .list<PlayerPrompt>('player-prompts')
        .map(({ media_item: id, ...prompt }) => ({
          ...prompt,
          _embedded: { 'media-item': { id } },
        }));
      return listResponse('player-prompts', prompts, query);
    },
    'GET /media/v1/media-series': ({ query, data }) => {
      const series = data
        .list<MediaSeries>('media-series')
        .map(one => mediaSeriesResource(data, one));
      return listResponse('media-series', series, query, 'images');
    },
    'GET /media/v1/media-series/:id': ({ params, data }) => ({
      body: mediaSeriesResource(data, data.find('media-series', params.id)),
    }),
  },
};

/** The tags of an item, such as `topic:Rest` and `speaker:Hannah Okafor`. */
export const tagsOf = ({ topics = [], speaker }: MediaItem) => [
  ...topics.map(topic => `topic:${topic}`),
  ...(speaker?.split(', ') ?? []).map(name => `speaker:${name}`),
];

export const textOf = (html = '') => html.replace(/<[^>]+>/g, ' ').trim();

/** The id of an item's image. Items of a series have variants of the series' image. */
export const pictureOf = ({ id, media_series }: MediaItem) =>
  media_series ? `${media_series}.${id}` : id;

/** The item with everything embedded. `_embedded` in its fixture overrides the generated parts. */
export function mediaItemResource(data: Fixtures, item: MediaItem) {
  const { duration_ms: duration, audio_only, ...fields } = item;
  const series = data.list<MediaSeries>('media-series').find(({ id }) => id === item.media_series);
  const audio = {
    related: { href: audioAddress(item.id) },
    download: { href: `${audioAddress(item.id)}?filename={filename}` },
  };
  const video = { related: { href: videoAddress(item.id) } };
  return {
    ...fields,
    slug: slugOf(item.title),
    summary_text: textOf(item.summary),
    tags: tagsOf(item),
    _embedded: {
      images: [
        imageResource(data, pictureOf(item), 'wide'),
        imageResource(data, pictureOf(item), 'square'),
      ],
      audio: { _links: audio, _embedded: { 'audio-outputs': [{ duration, _links: audio }] } },
      video: audio_only
        ? undefined
        : {
            _links: video,
            _embedded: {
              playlists: [{ _links: video }],
              'video-outputs': [{ duration, _links: video }],
            },
          },
      broadcast: broadcastOf(data, item.id),
      'media-series': series && mediaSeriesResource(data, series),
      ...item._embedded,
    },
  };
}

function mediaSeriesResource(data: Fixtures, series: MediaSeries) {
  const images = (['wide', 'banner', 'square'] as const).map(type =>
    imageResource(data, series.id, type),
  );
  return { ...series, slug: slugOf(series.title), _embedded: { images, ...series._embedded } };
}

const slugOf = (title: string) =>
  title
    .toLowerCase()
    .replace(/[^a-z\d]+/g, '-')
    .replace(/^-|-$/g, '');
