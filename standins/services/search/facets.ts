import type { Fixtures } from '../fixtures.ts';
import type { Resource } from '../http/collection.ts';
import { tagsInUse } from '../tags.ts';
import { publishedItems } from './library.ts';
import { bookOf, books } from './scripture.ts';

export interface Facet {
  value: string;
  count: number;
  _embedded?: { tag: Resource };
}

/** Tags such as `topic:Rest` with the number of their media items, sorted by name. */
export function countTags(
  data: Fixtures,
  appKeys: string[],
  type: string | null,
  withTags: boolean,
): Facet[] {
  return tagsInUse(data, appKeys)
    .filter(tag => tag.type === type)
    .toSorted((a, b) => a.title.localeCompare(b.title))
    .map(tag => ({
      value: `${tag.type}:${tag.title}`,
      count: tag.tagging_count,
      ...(withTags && { _embedded: { tag } }),
    }));
}

/** Books of the Bible with the number of media items about them, in the order of the Bible. */
export function countBooks(data: Fixtures, appKeys: string[]): Facet[] {
  const used = publishedItems(data, appKeys).map(
    ({ scriptures = [] }) => new Set(scriptures.map(bookOf)),
  );
  return books
    .map(book => ({ value: book, count: used.filter(own => own.has(book)).length }))
    .filter(({ count }) => count > 0);
}
