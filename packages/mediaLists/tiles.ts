/*
 * Each parser takes one kind of service record and returns `TileItem`s that a grid can show and
 * open. Plays and suggestions share `tileOf` for the common fields and add their own subtitle,
 * while series and facets build their action directly. Nothing here loads data or keeps state.
 */
import { dateFormats, dateFormatterUTC } from '~/kit/dates';
import { joinParts } from '~/kit/rows/ListItem';
import { EActionHandlers, PresentationStyle, type ShellAction } from '~/kit/ShellAction';
import type { TileItem } from '~/kit/tiles/TileItem';
import { formatReferences } from '~/kit/utilities/scripture';
import { convertToListItem } from '~/listItems/convertToListItem';
import { getMediaDetailAction } from '~/listItems/mediaItem';
import { type FacetsResponse, parseTagData } from '~/listItems/parseTagData';
import { searchConstants } from '~/listItems/searchConstants';
import type { MediaPlay } from '~/media/MediaPlayService';
import type { MediaItem, MediaSeries } from '~/media/mediaRecords';

/** Converts the records of services to the tiles of media lists. */

/** A record that names a media item. The item may have been deleted. */
export interface MediaSuggestion {
  _embedded?: { 'media-item'?: MediaItem | null };
}

/**
 * A record without pictures gives undefined fields instead of an error.
 */
function pictureOf(record: MediaItem | MediaSeries) {
  const image = record._embedded?.images?.[0];
  return { image: image?._links?.dynamic?.href, averageHexColor: image?.average_color_hex };
}

const tileOf = (item: MediaItem): TileItem => ({
  ...pictureOf(item),
  id: item.id,
  shortCode: item.short_code,
  title: item.title,
  action: getMediaDetailAction({ shortCode: item.short_code }),
});

/** The items that the user has played, with their progress. */
export const parseMediaPlays = (plays: MediaPlay[]): TileItem[] =>
  plays.flatMap(play => {
    const item = play?._embedded?.['media-item'] as MediaItem | undefined;
    // The empty array makes `flatMap` drop the play. Without a short code, the tile would have
    // nothing to open.
    if (!item?.short_code) return [];
    // The defaults cover plays without these fields. A progress of 1,800,000 in 3,600,000 gives 50
    // percent, a position past the end is capped at 100, and a length of 0 gives 0, because
    // dividing by it would give no usable number.
    const { duration_ms: duration = 0, progress_ms: progress = 0 } = play;
    return {
      ...tileOf(item),
      subtitle: joinParts([
        item.date && dateFormatterUTC(item.date, dateFormats.longDay),
        item.speaker,
        formatReferences(item.scriptures),
      ]),
      percentage: duration > 0 ? Math.min(100, (progress * 100) / duration) : 0,
      duration,
    };
  });

/**
 * Cuts at the first colon only, so "topic:Rest: a gift" becomes "Rest: a gift". A tag without a
 * colon stays whole, since `indexOf` gives -1 and the slice starts at 0.
 */
const topicsOf = ({ tags }: MediaItem) =>
  (tags ?? []).filter(tag => tag.includes('topic')).map(tag => tag.slice(tag.indexOf(':') + 1));

export const parseMediaSuggestion = (suggestions: MediaSuggestion[]): TileItem[] =>
  suggestions.flatMap(suggestion => {
    const item = suggestion?._embedded?.['media-item'];
    if (!item?.short_code) return [];
    return { ...tileOf(item), type: 'media-detail', subtitle: topicsOf(item).join(', ') };
  });

export const parseOneMediaSeries = (series: MediaSeries): TileItem => ({
  ...pictureOf(series),
  title: series.title,
  subtitle: series.subtitle ?? undefined,
  action: {
    handler: EActionHandlers.NativeShell,
    moduleCommand: { route: `/media/l/${series.short_code}` },
  },
});

/**
 * Keeps one tile for each item, in order, and drops none.
 */
export const parseMediaItemsToGridItems = (items: MediaItem[]): TileItem[] =>
  items.map(item => convertToListItem(item, 'media-item'));

/** An action that opens the media of a speaker or topic. */
const getTagAction = ({ type, title }: TileItem): ShellAction => ({
  handler: 'search',
  presentationStyle: PresentationStyle.Modal,
  moduleCommand: {
    name: searchConstants.COMMAND_NAVIGATE_RESULT,
    data: { type, title, value: title },
  },
});

/** Speakers or topics. */
export const parseFacets = (response: FacetsResponse, type: string): TileItem[] =>
  parseTagData(response, type).map(({ image, title, value }) => {
    // The same text labels the tile and becomes the search value, so a facet without a title shows
    // and searches its value.
    const tag = { type, title: title || value };
    return { title: tag.title, image, action: getTagAction(tag) };
  });
