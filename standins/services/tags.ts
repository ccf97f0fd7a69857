import type { Fixtures } from './fixtures.ts';
import { embedOnly, listAnswer, type Resource } from './http/collection.ts';
import { Refusal, type Service } from './http/service.ts';
import { imageResource } from './images/resource.ts';
import { type MediaItem, speakersOf } from './media.ts';

interface Tag {
  id: string;
  type: 'speaker' | 'topic';
  title: string;
  short_description?: string;
  description?: string;
}

export type TagResource = Tag & Resource & { tagging_count: number };

/** Speakers and topics. A tag always brings its picture. */
export const tags: Service = {
  token: 'required',
  routes: {
    'GET /tags/v1/tags': ({ query, data }) => {
      const { 'filter[app_key]': appKeys, ...others } = Object.fromEntries(query);
      return listAnswer(
        'tags',
        tagsInUse(data, appKeys?.split(',')),
        new URLSearchParams(others),
        'square-image',
      );
    },
    'GET /tags/v1/tags/:id': ({ params, data }) => {
      const tag = tagsInUse(data).find(({ id }) => id === params.id);
      if (!tag) throw new Refusal(404, `There is no tag ${params.id}.`);
      return { body: embedOnly(tag, 'square-image') };
    },
  },
};

/** The tags that media items of these apps (of all, when none are named) carry, with their counts. */
export function tagsInUse(data: Fixtures, appKeys?: string[]): TagResource[] {
  const items = data
    .list<MediaItem>('media-items')
    .filter(({ app_key }) => !appKeys || appKeys.includes(app_key));
  const count = (tag: Tag, among: MediaItem[]) =>
    among.filter(item =>
      (tag.type === 'speaker' ? speakersOf(item) : item.topics).includes(tag.title),
    ).length;

  return data
    .list<Tag>('tags')
    .map(tag => ({
      ...tag,
      tagging_count: count(tag, items),
      published_tagging_count: count(
        tag,
        items.filter(({ status }) => status === 'published'),
      ),
      _embedded: { 'square-image': imageResource(data, tag.id, 'square') },
    }))
    .filter(tag => tag.tagging_count > 0);
}
