/*
 * Builds the tree that a car browses, one level at a time: the id of a node decides which loader
 * runs, and the loader returns either further nodes or playable items. The path leads from a root
 * over "Browse" and a type of tags to a tag and its media. The id of a tag holds all that its
 * media need to load, so no state is kept between levels. Loaders pass on undefined for a failed
 * load, which the task retries, while an empty list counts as loaded.
 */
import { PixelRatio } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import i18n from '~/kit/i18n';
import { getNowPlayingPlaylistData } from '~/kit/NativeHelpers';
import type { ListItem } from '~/kit/rows/ListItem';
import { parseImageUrl } from '~/kit/utilities/images';
import { getAudioPlaybackUrl, getVideoPlaybackUrl } from '~/listItems/mediaItem';
import type { MediaItem } from '~/media/mediaRecords';
import { hasMediaSearch } from '~/search/AppFeatureName';
import { buildMediaItemSubtitle } from '~/search/buildMediaItemSubtitle';
import type { browseTypes } from '~/search/tags/browseTypes';
import { AccountsService } from '~/service/AccountsService';
import { TAG_TYPES } from '~/service/SearchService';

import {
  fetchBrowseTypes,
  fetchMediaItem,
  fetchMediaSearchResultsForTag,
  fetchRecentlyAddedMediaItems,
  fetchSavedPlayDurations,
  fetchSavedPlayPositions,
  fetchSearchFacets,
  getProgress,
  toCarListItem,
} from '../carMedia';
import { AndroidAutoBridge, type AndroidMediaItem } from './AndroidAutoBridge';

type TagType = (typeof browseTypes)[number]['tagType'];

/** The ids of the nodes. The first ones are the roots of the apps that may ask. */
export const PARENT_MEDIA_ID = {
  ROOT_ID_ANDROID_AUTO: '__ROOT_ANDROID_AUTO__',
  ROOT_ID_CAR_ASSISTANT: '__ROOT_CAR_ASSISTANT__',
  ROOT_ID_GOOGLE_QUICK_SEARCH: '__ROOT_GOOGLE_QUICK_SEARCH__',
  ROOT_ID_WEARABLE: '__ROOT_WEARABLE__',
  ROOT_ID_RECENTLY_PLAYED: '__ROOT_RECENTLY_PLAYED__',
  RECENTLY_ADDED: '__RECENTLY_ADDED__',
  BROWSE: '__BROWSE__',
  /** A prefix. The type of the tags follows it. */
  BROWSE_TAG_TYPE: '__BROWSE_TAG_TYPE__',
  /** A prefix. The type, the value and the title of a tag follow it. */
  MEDIA_RESULTS: '__MEDIA_RESULTS__',
} as const;

/**
 * These share the children of `getRootChildren`. The type is `string[]` so that `includes` takes
 * any id that a car sends.
 */
export const clientRoots: string[] = [
  PARENT_MEDIA_ID.ROOT_ID_ANDROID_AUTO,
  PARENT_MEDIA_ID.ROOT_ID_CAR_ASSISTANT,
  PARENT_MEDIA_ID.ROOT_ID_GOOGLE_QUICK_SEARCH,
  PARENT_MEDIA_ID.ROOT_ID_WEARABLE,
];

/**
 * The car gets only `androidMediaItem`. The task keeps both halves, and finds the `listItem` to
 * play by the `mediaId`.
 */
export interface BrowseTreeItem {
  androidMediaItem: AndroidMediaItem;
  /** With the action that plays the item. Empty for nodes. */
  listItem: ListItem;
}

/**
 * Splits ids into parts, so no part may contain it.
 */
const separator = '::';

const createBrowsableRoot = (mediaId: string, title = ''): BrowseTreeItem => ({
  androidMediaItem: {
    mediaId,
    title,
    childrenBrowsableContentStyle: String(AndroidAutoBridge?.AndroidAutoContentStyle.List),
  },
  listItem: {},
});

let lastPlaceholder = 0;

/** An id for an item without a URL. Several items can come in the same millisecond. */
function createPlaceholderId() {
  // Three calls in millisecond 1000 give 1000, 1001 and 1002. Ids keep rising even if the clock is
  // set back.
  lastPlaceholder = Math.max(Date.now(), lastPlaceholder + 1);
  return `placeholder_media_id_${lastPlaceholder}`;
}

const iconSize = 95;

/**
 * A failed search passes undefined and gets an empty list. Loaders that must report a failure
 * check for undefined before they call this.
 */
export async function convertMediaItemsToBrowseTreeItems(
  items: MediaItem[] = [],
): Promise<BrowseTreeItem[]> {
  // Durations and positions are matched to the items by index, so all three lists must keep the
  // same order and length.
  const keys = items.map(item => item.short_code);
  const durations = await fetchSavedPlayDurations(keys);
  const positions = await fetchSavedPlayPositions(keys);
  const pixels = iconSize * PixelRatio.get();
  // A position of 30000 in a duration of 120000 gives a progress of 0.25. A missing position is
  // -1, which gives 0.
  return items.map((item, index) => {
    const listItem = toCarListItem(item);
    const mediaUri = getAudioPlaybackUrl(item) || getVideoPlaybackUrl(item);
    return {
      listItem,
      androidMediaItem: {
        mediaId: mediaUri ?? createPlaceholderId(),
        title: listItem.title ?? item.title,
        subtitle: listItem.subtitle,
        playable: true,
        iconUri: parseImageUrl(listItem.image, pixels, pixels, ImageServiceType.ImageJpeg),
        mediaUri,
        playbackProgress: getProgress(positions[index], listItem.duration ?? durations[index]) ?? 0,
      },
    };
  });
}

const getRecentNode = () =>
  createBrowsableRoot(PARENT_MEDIA_ID.RECENTLY_ADDED, i18n.t('dynamicMedia:recentlyAddedTitle'));

async function getRootChildren(appKey: string) {
  // without a connection, the phone may know the app from its last start
  const app = await AccountsService.getApp(appKey, {
    includeBranding: true,
    includeFeatures: true,
  }).catch(() => AccountsService.getStoredApp(appKey));
  // A stored app counts as loaded, so the task retries only if there is none.
  if (!app) return undefined;
  const recent = getRecentNode();
  const browse = createBrowsableRoot(PARENT_MEDIA_ID.BROWSE, i18n.t('carPlay:browse'));
  return hasMediaSearch(app._embedded?.['app-features']) ? [recent, browse] : [recent];
}

/** The children of a node that has never loaded: every app has new media. */
export const getDefaultChildren = (parentMediaId: string) =>
  clientRoots.includes(parentMediaId) ? [getRecentNode()] : [];

async function getTagTypes(appKey: string) {
  const types = await fetchBrowseTypes(appKey);
  return types?.map(({ tagType, textKey }) =>
    createBrowsableRoot(
      [PARENT_MEDIA_ID.BROWSE_TAG_TYPE, tagType].join(separator),
      i18n.t(textKey),
    ),
  );
}

async function getTags(appKey: string, tagType: TagType) {
  const tags = await fetchSearchFacets(appKey, tagType);
  return tags?.map(({ title = '', value = '' }) => {
    // encoding also replaces colons, so a title can't contain the separator
    const parts = [value, title].map(encodeURIComponent);
    // The value "a::b" becomes "a%3A%3Ab", so splitting the id gives four parts again.
    const id = [PARENT_MEDIA_ID.MEDIA_RESULTS, tagType, ...parts].join(separator);
    return createBrowsableRoot(id, title);
  });
}

async function getMediaOfTag(appKey: string, tagType: TagType, value: string, title: string) {
  const items = await fetchMediaSearchResultsForTag(appKey, tagType, value);
  const media = items && (await convertMediaItemsToBrowseTreeItems(items));
  // Only books of the Bible need the title, for the subtitle. The Android item already holds a
  // copy of the old subtitle, so it's replaced there too.
  if (tagType !== TAG_TYPES.SCRIPTURE) return media;
  return media?.map(({ androidMediaItem, listItem: item }) => {
    const listItem = buildMediaItemSubtitle(item, title);
    return { listItem, androidMediaItem: { ...androidMediaItem, subtitle: listItem.subtitle } };
  });
}

async function getRecentlyAdded(appKey: string) {
  const items = await fetchRecentlyAddedMediaItems(appKey);
  return items && convertMediaItemsToBrowseTreeItems(items);
}

async function getRecentlyPlayed(appKey: string) {
  const [playing] = await getNowPlayingPlaylistData();
  const shortCode = playing?.mediaItemShortCode;
  // With nothing playing, the list is empty but loaded, and isn't retried.
  const items = shortCode ? await fetchMediaItem(appKey, shortCode) : [];
  return items && convertMediaItemsToBrowseTreeItems(items);
}

/** Loads the children of a node. An unknown node has none. Undefined if the load fails. */
export async function fetchBrowseTreeItems(
  appKey: string,
  parentMediaId: string,
): Promise<BrowseTreeItem[] | undefined> {
  if (clientRoots.includes(parentMediaId)) return getRootChildren(appKey);
  // Without the defaults, `decodeURIComponent` would turn a missing part into the text
  // "undefined".
  const [id, tagType, value = '', title = ''] = parentMediaId.split(separator);
  switch (id) {
    case PARENT_MEDIA_ID.BROWSE:
      return getTagTypes(appKey);
    case PARENT_MEDIA_ID.BROWSE_TAG_TYPE:
      return getTags(appKey, tagType as TagType);
    case PARENT_MEDIA_ID.MEDIA_RESULTS: {
      // Decoded only after the split, as decoded colons could look like a separator.
      const tag = [value, title].map(decodeURIComponent);
      return getMediaOfTag(appKey, tagType as TagType, tag[0], tag[1]);
    }
    case PARENT_MEDIA_ID.RECENTLY_ADDED:
      return getRecentlyAdded(appKey);
    case PARENT_MEDIA_ID.ROOT_ID_RECENTLY_PLAYED:
      return getRecentlyPlayed(appKey);
    // Undefined would make the task ask again, up to 30 times.
    default:
      return [];
  }
}
