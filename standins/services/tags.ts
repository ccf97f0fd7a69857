/*
 * Answers the tag list with those tags that published media items use, each with its count. The
 * route splits the query: the app filter goes to `tagsInUse`, which does the counting, and the
 * other parameters go to `listResponse`. Nothing is stored, so the counts follow the fixtures on
 * every request.
 */
import type { Fixtures } from './fixtures.ts';
import { listResponse, type Resource } from './http/collection.ts';
import type { Service } from './http/service.ts';
import { imageResource } from './images/resource.ts';
import { type MediaItem, tagsOf } from './media.ts';

interface Tag {
  id: string;
  type: 'speaker' | 'topic';
  title: string;
  short_description?: string;
  description?: string;
}

export type TagResource = Tag & Resource & { tagging_count: number };

/** Speakers and topics. */
export const tags: Service = {
  token: 'required',
  routes: {
    'GET /tags/v1/tags': ({ query, data }) => {
      // `Object.fromEntries` keeps the last value of a repeated parameter. Several apps therefore
      // come as one value, such as `A,B`.
      const { 'filter[app_key]': appKeys, ...others } = Object.fromEntries(query);
      const found = tagsInUse(data, appKeys?.split(','));
      return listResponse('tags', found, new URLSearchParams(others), 'square-image');
    },
  },
};

/**
 * The tags of all published media in these apps (default: in all apps). `tagging_count` is the
 * number of media items with the tag.
 */
export function tagsInUse(data: Fixtures, appKeys?: string[]): TagResource[] {
  // Repeats must stay in this list, because they are what is counted below.
  const usedTags = data
    .list<MediaItem>('media-items')
    .filter(item => item.status === 'published' && (appKeys?.includes(item.app_key) ?? true))
    .flatMap(tagsOf);
  // Tags match by type and title, not by id: two published items with `topic:Hope` give that tag a
  // count of 2. A tag that no item uses is dropped.
  return data
    .list<Tag>('tags')
    .map(tag => ({
      tag,
      count: usedTags.filter(name => name === `${tag.type}:${tag.title}`).length,
    }))
    .filter(({ count }) => count > 0)
    .map(({ tag, count }) => ({
      ...tag,
      tagging_count: count,
      published_tagging_count: count,
      _embedded: { 'square-image': imageResource(data, tag.id, 'square') },
    }));
}
