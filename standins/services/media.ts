import type { Fixtures } from './fixtures.ts';
import { embedOnly, listResponse, type Resource, totalIfRequested } from './http/collection.ts';
import { HttpError } from './http/http-error.ts';
import type { Service } from './http/service.ts';
import { imageResource } from './images/resource.ts';
import { broadcastOf } from './live.ts';
import { audioAddress, videoAddress } from './media-files.ts';
import { queryOfOwner } from './network.ts';
import type { Claims } from './token.ts';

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
  /** A live stream of somebody else. It has no broadcast, and runs until its status changes. */
  outside_stream?: boolean;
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
  /** Only people with one of these roles may open the series. */
  access_roles?: string[];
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
    'GET /media/v1/media-items': ({ query, headers, data }) => {
      const all = data.list<MediaItem>('media-items');
      const items = all.map(item => mediaItemResource(data, item));
      const include = query.get('include') ?? 'images';
      const response = listResponse('media-items', items, queryOfOwner(query, all, data), include);
      return totalIfRequested(response, headers);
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
    'GET /media/v1/media-series': ({ query, headers, data, caller }) => {
      const all = data.list<MediaSeries>('media-series');
      const wanted = all.find(({ short_code }) => short_code === query.get('filter[short_code]'));
      if (wanted) checkAccess(wanted, caller);
      const series = all
        .filter(one => mayOpen(one, caller))
        .map(one => mediaSeriesResource(data, one));
      const include = 'images,media-series-end-user-access-roles';
      const ofOwner = queryOfOwner(query, all, data);
      return totalIfRequested(listResponse('media-series', series, ofOwner, include), headers);
    },
    'GET /media/v1/media-series/:id': ({ params, data, caller }) => {
      const series = data.find<MediaSeries>('media-series', params.id);
      checkAccess(series, caller);
      return { body: mediaSeriesResource(data, series) };
    },
  },
};

const mayOpen = ({ app_key, access_roles }: MediaSeries, caller?: Claims) =>
  !access_roles || access_roles.some(role => caller?.apps?.[app_key]?.roles.includes(role));

function checkAccess(series: MediaSeries, caller?: Claims) {
  if (!mayOpen(series, caller)) throw new HttpError(403, 'This series is for members only.');
}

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
  const { duration_ms: duration, audio_only, outside_stream, ...fields } = item;
  const series = data.list<MediaSeries>('media-series').find(({ id }) => id === item.media_series);
  const audio = {
    related: { href: audioAddress(item.id) },
    download: { href: `${audioAddress(item.id)}?filename={filename}.mp3` },
  };
  const video = { related: { href: videoAddress(item.id) } };
  const own = !outside_stream;
  return {
    ...fields,
    external_m3u8_url: own ? undefined : videoAddress(item.id),
    published_at: item.date,
    slug: slugOf(item.title),
    summary_text: textOf(item.summary),
    tags: tagsOf(item),
    _embedded: {
      images: [
        imageResource(data, pictureOf(item), 'wide'),
        imageResource(data, pictureOf(item), 'banner'),
        imageResource(data, pictureOf(item), 'square'),
      ],
      audio: own
        ? { _links: audio, _embedded: { 'audio-outputs': [{ duration, _links: audio }] } }
        : undefined,
      video:
        audio_only || outside_stream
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

export function mediaSeriesResource(data: Fixtures, { access_roles = [], ...series }: MediaSeries) {
  const images = (['wide', 'banner', 'square'] as const).map(type =>
    imageResource(data, series.id, type),
  );
  const roles = access_roles.map(role => ({ end_user_access_role_id: role }));
  return {
    ...series,
    slug: slugOf(series.title),
    _embedded: { images, 'media-series-end-user-access-roles': roles, ...series._embedded },
  };
}

const slugOf = (title: string) =>
  title
    .toLowerCase()
    .replace(/[^a-z\d]+/g, '-')
    .replace(/^-|-$/g, '');
