/*
 * Finds the items for the rows below a media item: by series through the media item service, by
 * topic and passage through the search. Callers name a relation, and `fetchers` maps it to its
 * function. A row can be requested ahead of time. `fetchRelatedItems` then takes that result, and
 * sends a request of its own only if there is none; an empty list counts as a result.
 */
import { jsonOf } from '~/kit/loading/jsonOf';
import { MediaItemService } from '~/service/MediaItemService';
import { prefetch, takePrefetched } from '~/service/prefetch';
import { findResourcesOfHits } from '~/service/searchHits';
import { search } from '~/service/SearchService';

import type { MediaItem } from '../mediaRecords';

interface Options {
  appKey: string;
  signal?: AbortSignal;
}

/** The latest other items of the item's series. */
export async function fetchRelatedMediaItemsInTheSameMediaSeries(
  item: MediaItem,
  { appKey, signal }: Options,
): Promise<MediaItem[]> {
  // Without a series there is nothing to filter by, so no request is sent.
  const series = item._embedded?.['media-series'];
  if (!series) return [];
  // The `!` before the id leaves out the item itself in the request, so it doesn't take up one of
  // the ten places.
  const response = await MediaItemService.getAll({
    appKey,
    signal,
    filters: [
      ['app_key', appKey],
      ['media_series', series.id],
      ['status', 'published'],
      ['id', `!${item.id}`],
    ],
    pages: [
      ['number', 1],
      ['size', 10],
    ],
    includes: ['images'],
    sorts: ['-date', '-created_at'],
  });
  return jsonOf(response)._embedded?.['media-items'] ?? [];
}

async function findOthers(
  item: MediaItem,
  { appKey, signal }: Options,
  filter: { tag: string } | { scripture: string },
): Promise<MediaItem[]> {
  const request = { appFilterValue: appKey, type: ['media-item'], ...filter, signal };
  const body = jsonOf(await search(request));
  const found = findResourcesOfHits(body).map(({ resource }) => resource as MediaItem);
  // The item usually matches its own topics and passages. It is removed only after the search, so
  // a row can have one item fewer than were found.
  return found.filter(({ short_code }) => short_code !== item.short_code);
}

export async function fetchRelatedByTopicItems(item: MediaItem, options: Options) {
  // From `topic:Hope`, `speaker:Ann` and `topic:Rest`, the search gets `topic:Hope,topic:Rest`.
  const topics = item.tags?.filter(tag => tag.includes('topic:'));
  // without a filter, the search would find everything
  return topics?.length ? findOthers(item, options, { tag: topics.join(',') }) : [];
}

export const fetchRelatedByScriptureItems = async (item: MediaItem, options: Options) =>
  item.scriptures?.length
    ? findOthers(item, options, { scripture: item.scriptures.join(',') })
    : [];

/**
 * The keys are also the `Relation` type and the rows that are prefetched, so a new entry extends
 * both.
 */
const fetchers = {
  series: fetchRelatedMediaItemsInTheSameMediaSeries,
  topic: fetchRelatedByTopicItems,
  scripture: fetchRelatedByScriptureItems,
};

export type Relation = keyof typeof fetchers;

/**
 * Prefetching and taking must build the same name, such as `related topic 1 CHURCH`. The app key
 * is part of it because the same item has different related items in another app. `by` is a plain
 * string because `Object.entries` loses the type of the keys.
 */
const prefetchName = (by: string, { id }: MediaItem, { appKey }: Options) =>
  `related ${by} ${id} ${appKey}`;

/** Loads the items of a row below a sermon. */
export const fetchRelatedItems = async (by: Relation, item: MediaItem, options: Options) =>
  (await takePrefetched<MediaItem[]>(prefetchName(by, item, options))) ??
  fetchers[by](item, options);

/** Requests all rows before the page is there: a loader covers it until they have come. */
export function prefetchRelatedItems(item: MediaItem, options: Options) {
  for (const [by, fetch] of Object.entries(fetchers))
    void prefetch(prefetchName(by, item, options), () => fetch(item, options));
}
