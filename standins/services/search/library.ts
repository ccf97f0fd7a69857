/*
 * Turns the published media items of the requested apps, and the tags in use there, into entries
 * for ranking. Filters by tag and scripture narrow the items before their resources are built. The
 * facets count books with `publishedItems` too, so a change to its rule affects both searches and
 * counts.
 */
import type { Fixtures } from '../fixtures.ts';
import { embedOnly } from '../http/collection.ts';
import { type MediaItem, mediaItemResource, tagsOf } from '../media.ts';
import { tagsInUse } from '../tags.ts';
import type { Domain, Entry } from './domain.ts';
import { shareChapter } from './scripture.ts';

/** Media items, speakers and topics. A search by tag or scripture only finds media items. */
export const library: Domain = (data, { appKeys, tags, scriptures }) => {
  // One matching tag and one shared chapter are enough, but with both filters an item must pass
  // both. An item without scriptures fails a scripture filter.
  const items = publishedItems(data, appKeys)
    .filter(item => !tags || tags.some(tag => tagsOf(item).includes(tag)))
    .filter(
      item =>
        !scriptures ||
        scriptures.some(wanted => item.scriptures?.some(own => shareChapter(wanted, own))),
    )
    .map(item => mediaEntry(data, item));
  // The ranking sort is stable, so tags stay ahead of media items that compare equal.
  return tags || scriptures ? items : [...tagEntries(data, appKeys), ...items];
};

export function publishedItems(data: Fixtures, appKeys: string[]): MediaItem[] {
  return data
    .list<MediaItem>('media-items')
    .filter(({ app_key, status }) => appKeys.includes(app_key) && status === 'published');
}

const shownInLists = 'images,audio.audio-outputs,video.video-outputs,broadcast';

function mediaEntry(data: Fixtures, item: MediaItem): Entry {
  const { id, app_key, title, subtitle, speaker, date, topics } = item;
  return {
    type: 'media-item',
    id,
    fields: { app_key, title, subtitle, speaker, date, topics: topics?.join(', ') },
    embedded: ['media-items', embedOnly(mediaItemResource(data, item), shownInLists)],
  };
}

function tagEntries(data: Fixtures, appKeys: string[]): Entry[] {
  // A tag of type `topic` gets the entry type `tag:topic` and goes into the list `topics`.
  return tagsInUse(data, appKeys).map(tag => ({
    type: `tag:${tag.type}`,
    id: tag.id,
    fields: { tag_title: tag.title },
    embedded: [`${tag.type}s`, tag],
  }));
}
