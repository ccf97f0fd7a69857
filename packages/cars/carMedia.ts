import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';
import { jsonOf } from '~/kit/loading/jsonOf';
import {
  dispatchAction,
  getMediaPlayDurationForKey,
  getMediaPlayPositionForKey,
} from '~/kit/NativeHelpers';
import type { ListItem } from '~/kit/rows/ListItem';
import { convertToListItem } from '~/listItems/convertToListItem';
import { parseTagData } from '~/listItems/parseTagData';
import { extractSearchResults } from '~/listItems/searchResults';
import { findImage, type MediaItem } from '~/media/mediaRecords';
import { noteStart } from '~/media/playbackStart';
import { browseTypes } from '~/search/tags/browseTypes';
import { AnalyticsService } from '~/service/AnalyticsService';
import { MediaItemService } from '~/service/MediaItemService';
import { facets, search, TAG_TYPES } from '~/service/SearchService';

/** The media lists of both kinds of cars, CarPlay and Android Auto. */

const log = debug('keld:carplay:carMedia');

/** Cars show one page of a list. */
const DEFAULT_CAR_LIST_ITEM_LIMIT = 30;
const bibleBooks = 66;

type TagType = (typeof TAG_TYPES)[keyof typeof TAG_TYPES];

interface Medium {
  _links?: { related?: { href?: string } };
  _embedded?: Record<string, unknown[] | undefined>;
}

export function isMediaItemPlayable(item: MediaItem) {
  const { broadcast, ...media } = item._embedded ?? {};
  const audio = media.audio as Medium | null | undefined;
  const video = media.video as Medium | null | undefined;
  return Boolean(
    item.external_audio_url ||
    item.external_m3u8_url ||
    item.external_video_url ||
    audio?._links?.related?.href ||
    audio?._embedded?.['audio-outputs']?.length ||
    video?._embedded?.['video-outputs']?.length ||
    broadcast,
  );
}

/** Returns undefined if the load fails, so that callers can try again. */
async function attempt<Result>(load: () => Promise<Result>): Promise<Result | undefined> {
  try {
    return await load();
  } catch (error) {
    log('Failed to load media', error);
    return undefined;
  }
}

const includes = [
  'images',
  'audio',
  'audio.audio-outputs',
  'video',
  'video.playlists',
  'video.video-outputs',
  'broadcast',
];

/** The newest media. Undefined if the load fails. */
export const fetchRecentlyAddedMediaItems = (appKey: string) =>
  attempt(async () => {
    const response = await MediaItemService.getAll({
      appKey,
      includes,
      filters: [
        ['app_key', appKey],
        ['broadcast.status|broadcast.status', 'null|on-demand'],
        ['status', 'published'],
      ],
      pages: [
        ['number', 1],
        ['size', DEFAULT_CAR_LIST_ITEM_LIMIT],
      ],
      sorts: ['-date', '-created_at'],
    });
    const items: MediaItem[] = jsonOf(response)._embedded['media-items'];
    return items.filter(isMediaItemPlayable);
  });

/** The item that has this short code, as a list. Undefined if the load fails. */
export const fetchMediaItem = (appKey: string, shortCode: string) =>
  attempt(async () => {
    const filters = [
      ['app_key', appKey],
      ['short_code', shortCode],
    ] as const;
    const response = await MediaItemService.getAll({ appKey, filters, includes });
    return jsonOf(response)._embedded['media-items'] as MediaItem[];
  });

/** The topics, speakers or books of the Bible that have media. Undefined if the load fails. */
export const fetchSearchFacets = (appFilterValue: string, tagType: TagType) =>
  attempt(async () => {
    const response = await facets({
      appFilterValue,
      tagType,
      page: 1,
      sort: 'count',
      size: tagType === TAG_TYPES.SCRIPTURE ? bibleBooks : DEFAULT_CAR_LIST_ITEM_LIMIT,
      include: tagType === TAG_TYPES.SPEAKER && 'tags',
    });
    return parseTagData({ body: jsonOf(response) }, tagType);
  });

/** The ways to browse that lead to media. Undefined if the load fails. */
export async function fetchBrowseTypes(appKey: string) {
  const facets = await Promise.all(
    browseTypes.map(({ tagType }) => fetchSearchFacets(appKey, tagType)),
  );
  if (facets.includes(undefined)) return undefined;
  return browseTypes.filter((_, index) => facets[index]?.length);
}

const findMedia = async (request: Parameters<typeof search>[0]) =>
  extractSearchResults({
    body: jsonOf(await search({ ...request, page: 1, type: ['media-item'] })),
  }) as unknown as MediaItem[];

/** The media of a topic, a speaker or a book of the Bible. Undefined if the load fails. */
export const fetchMediaSearchResultsForTag = (
  appFilterValue: string,
  tagType: TagType,
  value: string,
) =>
  attempt(async () => {
    const tag =
      tagType === TAG_TYPES.SCRIPTURE ? { scripture: value } : { tag: `${tagType}:${value}` };
    const size = DEFAULT_CAR_LIST_ITEM_LIMIT;
    return (await findMedia({ appFilterValue, size, ...tag })).filter(isMediaItemPlayable);
  });

/** The media that match what the driver has said. */
export const searchMedia = (appFilterValue: string, query: string, size: number) =>
  attempt(() => findMedia({ appFilterValue, size, query: `${query}*` }));

/** The item as a row that plays it in the background. */
export const toCarListItem = (item: MediaItem): ListItem => ({
  ...convertToListItem(item, 'audio-item-background'),
  image: findImage(item, 'square')?._links?.dynamic?.href,
});

/** Reads one value after another. Missing values are -1. */
async function readAll(keys: (string | undefined)[], read: (key: string) => Promise<number>) {
  const values: number[] = [];
  for (const key of keys) values.push((key && (await read(key).catch(() => 0))) || -1);
  return values;
}

/** How far the items have been played on this device, in milliseconds. */
export const fetchSavedPlayPositions = (keys: (string | undefined)[]) =>
  readAll(keys, getMediaPlayPositionForKey);

export const fetchSavedPlayDurations = (keys: (string | undefined)[]) =>
  readAll(keys, getMediaPlayDurationForKey);

/**
 * Plays the item of a row. The shell starts it where this device has stopped, or at the beginning. The
 * user may have gone on with another device.
 */
export async function playInCar({ id, action, savedStateKey }: ListItem) {
  if (!action) return;
  const [position] = await fetchSavedPlayPositions([savedStateKey]);
  if (id) noteStart(id, undefined, Math.max(0, position));
  dispatchAction(action);
}

/** The played part of an item, from 0 to 1. Undefined if it is unknown. */
export const getProgress = (position = -1, duration = 0) =>
  position >= 0 && duration > 0 ? Math.min(1, position / duration) : undefined;

/** Records that a car has opened the app. */
export async function sendCarLaunch(device: string, appKey: string, rootAppKey = '') {
  const headers = {
    ...(await GetAppHeaders(appKey)),
    'tov-active-appkey': appKey,
    'tov-root-appkey': rootAppKey,
    'tov-device-os': device,
  } as Record<string, string>;
  await AnalyticsService.sendEvent({
    type: 'app-launches',
    appKey,
    customHeaders: headers,
    data: {
      app_key: appKey,
      root_app_key: rootAppKey,
      app_version: headers['tov-app-version'],
      device: headers['tov-device-model'],
      device_os: device,
      device_os_version: headers['tov-device-os-version'],
      suiid: headers['tov-user-install-id'],
    },
  });
}
