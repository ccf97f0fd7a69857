/*
 * Answers feed requests with JSON made from the fixture lists. A handler looks up a record, and a
 * builder such as `mediaPage` turns it into blocks, with `tile` shared by grids and rows. A media
 * page doesn't contain its media: its banner and download button hold the address of the playlist
 * route, which the app requests separately. The lists are read anew for each request and never
 * written here, so changed data shows in the next response.
 */
import type { App } from './accounts.ts';
import type { Fixtures } from './fixtures.ts';
import { Refusal, type Service } from './http/service.ts';
import { imageTemplate } from './images/resource.ts';
import { coloursOf } from './images/pictures.ts';
import { broadcastOf } from './live.ts';
import {
  findMediaItem,
  findMediaSeries,
  type MediaItem,
  type MediaSeries,
  pictureOf,
} from './media.ts';
import { audioAddress, videoAddress } from './media-files.ts';

/** Whole pages, made of blocks, and what players play. */
export const feeds: Service = {
  token: 'optional',
  routes: {
    'GET /feeds/api/v1/list/:id': ({ params, data }) => {
      const found = data.list<{ id: string }>('pages').find(({ id }) => id === params.id);
      if (!found) throw new Refusal(404, `There is no page ${params.id}.`);
      return { body: found };
    },
    'GET /feeds/api/v1/media-detail/:id': ({ params, data }) => ({
      body: mediaPage(data, findMediaItem(data, params.id)),
    }),
    'GET /feeds/api/v1/media-detail/:id/related': ({ params, data }) => {
      const item = findMediaItem(data, params.id);
      return { body: page('Related', [tiles(data, relatedTo(data, item))]) };
    },
    'GET /feeds/api/v1/media-playlist/:id': ({ params, data }) => ({
      body: playlist(data, findMediaItem(data, params.id)),
    }),
    'GET /feeds/api/v1/media-series/:id': ({ params, data }) => ({
      body: seriesPage(data, findMediaSeries(data, params.id)),
    }),
    'GET /feeds/api/v1/tv/:appKey': ({ params, data }) => {
      // A key without any series leads to a page without blocks, not to a 404.
      const series = data
        .list<MediaSeries>('media-series')
        .filter(({ app_key }) => app_key === params.appKey);
      // Gives two blocks per series, a heading and its grid, so three series make six blocks. A
      // series without published items keeps its heading above an empty grid.
      const rows = series.flatMap(({ id, title }) => [
        text(title, { h1: true }),
        tiles(data, itemsOf(data, id)),
      ]);
      return { body: page('Watch', rows) };
    },
    'GET /feeds/api/v1/featured-apps/:appKey': ({ data }) => ({
      body: data
        .list<App>('apps')
        .filter(({ is_container }) => !is_container)
        .map(({ id, title }) => ({ title, app_key: id })),
    }),
  },
};

type Block = { type: string; props: object };

const page = (title: string, blocks: Block[]) => ({ handler: 'blockPage', title, blocks });
/**
 * `props` is spread last, so a caller can override the default spacing, as the summary in
 * `mediaPage` does with `large`.
 */
const text = (content: string, props: object = {}): Block => ({
  type: 'text',
  props: { content, topSpacing: 'medium', ...props },
});

function tiles(data: Fixtures, items: MediaItem[]): Block {
  const props = {
    listStyle: 'grid',
    itemStyle: 'wide',
    horizontal: true,
    topSpacing: 'small',
    bottomSpacing: 'medium',
  };
  return { type: 'list', props: { ...props, data: items.map(item => tile(data, item)) } };
}

/**
 * The route names the item by `short_code`, as the share link in `mediaPage` does, while the
 * playlist address uses `id`.
 */
function tile(data: Fixtures, item: MediaItem) {
  return {
    title: item.title,
    subtitle: item.speaker,
    image: imageTemplate(pictureOf(item)),
    averageColor: coloursOf(data, pictureOf(item)).average,
    action: { handler: 'nativeShell', moduleCommand: { route: `/media/d/${item.short_code}` } },
  };
}

/**
 * Leaves out items that aren't published and puts the newest first. Dates are compared as text, so
 * they need one year-first format: "2024-03-10" then comes before "2024-03-03". Items with equal
 * dates keep their stored order.
 */
function itemsOf(data: Fixtures, seriesId: string): MediaItem[] {
  return data
    .list<MediaItem>('media-items')
    .filter(({ media_series, status }) => media_series === seriesId && status === 'published')
    .toSorted((a, b) => b.date.localeCompare(a.date));
}

/**
 * The item itself is left out, so a published item in a series of three gets two related ones. An
 * item without a series gets none.
 */
const relatedTo = (data: Fixtures, item: MediaItem) =>
  item.media_series ? itemsOf(data, item.media_series).filter(({ id }) => id !== item.id) : [];

function mediaPage(data: Fixtures, item: MediaItem) {
  const picture = pictureOf(item);
  const { average, vibrant } = coloursOf(data, picture);
  // `{origin}` has no dollar sign: it stays in the text as a placeholder and isn't filled in here.
  const playlistUrl = `{origin}/feeds/api/v1/media-playlist/${item.id}`;
  // Becomes a marker such as `%{"date":{"value":"2024-03-10"}}%` inside the text. The block that
  // contains it is the one with `format: true`.
  const date = `%${JSON.stringify({ date: { value: item.date } })}%`;
  // The page title is empty because the item's title follows as a heading block. In the summary,
  // tags become spaces rather than nothing, so `<p>One</p><p>Two</p>` doesn't run together as
  // "OneTwo".
  return page('', [
    {
      type: 'mediaBanner',
      props: {
        playlistUrl,
        mediaItemId: item.id,
        posterImageUrl: imageTemplate(picture),
        bannerBackgroundUrl: imageTemplate(picture).replace('{name}', 'blur'),
        averageColor: average,
        vibrantColor: vibrant,
      },
    },
    text(item.title, { h1: true }),
    text(`${date} • ${item.speaker}`, { body1: true, format: true, topSpacing: 'small' }),
    {
      type: 'circleButtonRow',
      props: {
        topSpacing: 'large',
        buttons: [
          { type: 'mediaDownload', playlistUrl, downloadKey: audioAddress(item.id) },
          {
            type: 'default',
            title: 'Share',
            icon: 'share',
            action: {
              handler: 'share',
              shareUrl: `https://grace.example/media/d/${item.short_code}`,
              shareBody: item.title,
            },
          },
        ],
      },
    },
    text(item.summary.replace(/<[^>]+>/g, ' ').trim(), { topSpacing: 'large' }),
    tiles(data, relatedTo(data, item)),
  ]);
}

/**
 * Lists the same tiles as the grids, but as rows. The series' own id serves as the name of its
 * picture.
 */
function seriesPage(data: Fixtures, series: MediaSeries) {
  const props = {
    listStyle: 'rows',
    itemStyle: 'wide',
    topSpacing: 'large',
    bottomSpacing: 'large',
  };
  return page(series.title, [
    {
      type: 'image',
      props: {
        imageUrl: imageTemplate(series.id),
        averageColor: coloursOf(data, series.id).average,
        title: series.title,
        subtitle: series.subtitle,
      },
    },
    {
      type: 'list',
      props: { ...props, data: itemsOf(data, series.id).map(item => tile(data, item)) },
    },
  ]);
}

/**
 * The list has one entry. An item with `audio_only` offers just the mp3; otherwise the video
 * stands before the audio, and both state the same duration.
 */
function playlist(data: Fixtures, item: MediaItem) {
  const { id, title, speaker, short_code, duration_ms: duration } = item;
  const video = { format: 'm3u8', url: videoAddress(id), duration };
  const audio = { format: 'mp3', url: audioAddress(id), duration };
  return {
    playlist: [
      {
        id,
        short_code,
        title,
        subtitle: speaker,
        image: imageTemplate(pictureOf(item)),
        broadcast: broadcastOf(data, id),
        media: item.audio_only ? [audio] : [video, audio],
      },
    ],
  };
}
