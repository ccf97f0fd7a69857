/*
 * Builds the block pages for media: a single item, its related items, a series and the television
 * overview. Each builder collects items through itemsOf, directly or by way of relatedTo, turns
 * them into blocks with text, tiles and list, and wraps these with page. The pages link to each
 * other by address: a list entry opens the detail page of its item, and that page names the
 * playlist for the player.
 */
import type { Fixtures } from '../fixtures.ts';
import { coloursOf } from '../images/pictures.ts';
import { imageTemplate } from '../images/resource.ts';
import { audioAddress } from '../media-files.ts';
import { type MediaItem, type MediaSeries, pictureOf, textOf } from '../media.ts';

interface Block {
  type: string;
  props: object;
}

const page = (title: string, blocks: Block[]) => ({ handler: 'blockPage', title, blocks });

export function mediaPage(data: Fixtures, item: MediaItem) {
  const picture = pictureOf(item);
  const { average, vibrant } = coloursOf(data, picture);
  const playlistUrl = playlistAddress(item);
  // Filtering drops a missing date or speaker, so no bullet is left on its own. With just the
  // speaker Ann, the line is %{"speaker":{"value":"Ann"}}%.
  const byline = [tag('date', item.date), tag('speaker', item.speaker)].filter(Boolean).join(' • ');
  const related = relatedTo(data, item);
  const share = {
    handler: 'share',
    shareUrl: `https://grace.example/media/d/${item.short_code}`,
    shareBody: item.title,
  };
  return page(item.title, [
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
    text(item.title, { h1: true, topSpacing: 'large' }),
    text(byline, { body1: true, format: true, topSpacing: 'xs' }),
    {
      type: 'circleButtonRow',
      props: {
        topSpacing: 'large',
        buttons: [
          { type: 'mediaDownload', playlistUrl, downloadKey: audioAddress(item.id) },
          { type: 'default', title: 'Share', icon: 'share', action: share },
        ],
      },
    },
    text(textOf(item.summary), { topSpacing: 'large' }),
    ...(related.length ? [text('More from this series', { h2: true, topSpacing: 'xxl' })] : []),
    tiles(data, related),
  ]);
}

/** Placeholder that a text block with `format: true` replaces with a date or with links. */
const tag = (kind: 'date' | 'speaker', value?: string) =>
  value && `%${JSON.stringify({ [kind]: { value } })}%`;

/**
 * Without related items this is still a page, with an empty list, whereas mediaPage leaves out its
 * heading in that case.
 */
export function relatedPage(data: Fixtures, item: MediaItem) {
  return page('Related', [tiles(data, relatedTo(data, item))]);
}

/**
 * The id of the series also serves as the key of its picture and colours.
 */
export function seriesPage(data: Fixtures, series: MediaSeries) {
  const { id, title, subtitle, summary } = series;
  const picture = {
    imageUrl: imageTemplate(id),
    averageColor: coloursOf(data, id).average,
    aspectRatio: 16 / 9,
    imageRadius: 'medium',
  };
  return page(title, [
    { type: 'image', props: { ...picture, topSpacing: 'large' } },
    text(title, { h1: true, topSpacing: 'large' }),
    text(subtitle, { subtitle: true, topSpacing: 'xs' }),
    text(textOf(summary), { topSpacing: 'medium' }),
    list(data, itemsOf(data, id), { listStyle: 'rows', topSpacing: 'medium' }),
  ]);
}

/**
 * Each series adds a heading and a row of tiles, which flatMap joins into one flat list of blocks.
 * An app without series gets a page without blocks.
 */
export function televisionPage(data: Fixtures, appKey: string) {
  const series = data.list<MediaSeries>('media-series').filter(({ app_key }) => app_key === appKey);
  return page(
    'Watch',
    series.flatMap(({ id, title }) => [
      text(title, { h2: true, topSpacing: 'large' }),
      tiles(data, itemsOf(data, id)),
    ]),
  );
}

const playlistAddress = ({ id }: MediaItem) => `{origin}/feeds/api/v1/media-playlist/${id}`;

/** The published items of a series, the newest first. */
function itemsOf(data: Fixtures, seriesId: string): MediaItem[] {
  // Dates are compared as text with the sides swapped, which puts the latest first. An item
  // without a date counts as '' and comes last.
  return data
    .list<MediaItem>('media-items')
    .filter(({ media_series, status }) => media_series === seriesId && status === 'published')
    .toSorted((a, b) => (b.date ?? '').localeCompare(a.date ?? ''));
}

/**
 * An item outside a series has no related items. Otherwise they are the rest of its series,
 * without the item itself.
 */
const relatedTo = (data: Fixtures, item: MediaItem) =>
  item.media_series ? itemsOf(data, item.media_series).filter(({ id }) => id !== item.id) : [];

/**
 * The props come after the default spacing, so a caller can replace it.
 */
const text = (content: string, props: object): Block => ({
  type: 'text',
  props: { content, topSpacing: 'medium', ...props },
});

const tiles = (data: Fixtures, items: MediaItem[]) =>
  list(data, items, {
    listStyle: 'grid',
    horizontal: true,
    edgeRendering: true,
    numItemsVisible: 2.2,
    topSpacing: 'medium',
  });

/**
 * Callers can override itemStyle and bottomSpacing, but not the entries, because data comes after
 * the props.
 */
function list(data: Fixtures, items: MediaItem[], props: object): Block {
  const entries = items.map(item => ({
    title: item.title,
    subtitle: item.speaker,
    image: imageTemplate(pictureOf(item)),
    averageColor: coloursOf(data, pictureOf(item)).average,
    action: { handler: 'blockPage', url: `{origin}/feeds/api/v1/media-detail/${item.id}` },
  }));
  return {
    type: 'list',
    props: { itemStyle: 'wide', bottomSpacing: 'large', ...props, data: entries },
  };
}
