import type { Fixtures } from './fixtures.ts';
import { embedOnly, listAnswer } from './http/collection.ts';
import { Refusal, type Service } from './http/service.ts';
import { imageResource } from './images/resource.ts';
import { broadcastOf } from './live.ts';
import { audioAddress, videoAddress } from './media-files.ts';

/** A sermon, talk or stream as `fixtures/media-items.json` holds it. */
export interface MediaItem {
  id: string;
  app_key: string;
  short_code: string;
  status: string;
  title: string;
  subtitle?: string;
  date: string;
  /** One or more names, with ", " between them. */
  speaker: string;
  topics: string[];
  /** References such as `Ps.23.1-Ps.23.6`. */
  scriptures: string[];
  /** HTML. */
  summary: string;
  media_series?: string;
  /** What lists say. The file behind every item is the same short one. */
  duration_ms: number;
  audio_only?: boolean;
}

export interface MediaSeries {
  id: string;
  app_key: string;
  short_code: string;
  title: string;
  subtitle: string;
  published_at: string;
}

export const media: Service = {
  token: 'required',
  routes: {
    'GET /media/v1/media-items': ({ query, data }) =>
      listAnswer('media-items', mediaItems(data), query),
    'GET /media/v1/media-items/:id': ({ params, query, data }) => ({
      body: embedOnly(
        mediaItemResource(data, findMediaItem(data, params.id)),
        query.get('include'),
      ),
    }),
    'GET /media/v1/media-series': ({ query, data }) =>
      listAnswer('media-series', mediaSeries(data), query, 'images'),
    'GET /media/v1/media-series/:id': ({ params, data }) => ({
      body: embedOnly(mediaSeriesResource(data, findMediaSeries(data, params.id)), 'images'),
    }),
  },
};

const mediaItems = (data: Fixtures) =>
  data.list<MediaItem>('media-items').map(item => mediaItemResource(data, item));
const mediaSeries = (data: Fixtures) =>
  data.list<MediaSeries>('media-series').map(series => mediaSeriesResource(data, series));

export function findMediaItem(data: Fixtures, id: string): MediaItem {
  const item = data.list<MediaItem>('media-items').find(candidate => candidate.id === id);
  if (!item) throw new Refusal(404, `There is no media item ${id}.`);
  return item;
}

export function findMediaSeries(data: Fixtures, id: string): MediaSeries {
  const series = data.list<MediaSeries>('media-series').find(candidate => candidate.id === id);
  if (!series) throw new Refusal(404, `There is no media series ${id}.`);
  return series;
}

export const speakersOf = ({ speaker }: MediaItem) => speaker.split(', ').filter(Boolean);

/** An item's picture is another view of its series' picture. */
export const pictureOf = ({ id, media_series }: MediaItem) =>
  media_series ? `${media_series}.${id}` : id;

/** The item with everything embedded. */
export function mediaItemResource(data: Fixtures, item: MediaItem) {
  const { topics, duration_ms: duration, audio_only, ...fields } = item;
  const series = data.list<MediaSeries>('media-series').find(({ id }) => id === item.media_series);
  const audio = {
    related: { href: audioAddress(item.id) },
    download: { href: `${audioAddress(item.id)}?filename={filename}` },
  };
  const video = { related: { href: videoAddress(item.id) } };
  return {
    ...fields,
    slug: slugOf(item.title),
    summary_text: item.summary.replace(/<[^>]+>/g, ' ').trim(),
    tags: [
      ...topics.map(topic => `topic:${topic}`),
      ...speakersOf(item).map(speaker => `speaker:${speaker}`),
    ],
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
    },
  };
}

function mediaSeriesResource(data: Fixtures, series: MediaSeries) {
  const images = (['wide', 'banner', 'square'] as const).map(type =>
    imageResource(data, series.id, type),
  );
  return { ...series, slug: slugOf(series.title), _embedded: { images } };
}

const slugOf = (title: string) =>
  title
    .toLowerCase()
    .replace(/[^a-z\d]+/g, '-')
    .replace(/^-|-$/g, '');
