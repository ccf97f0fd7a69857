/*
 * Finds media items, tags and apps, and counts the values by which a library can be narrowed down.
 * For hits, `readScope` turns the parameters into limits, the function of the chosen domain
 * collects the entries within them, and `rank`, `sort` and `pageOf` then reduce and order these.
 * The resources of the page are embedded beside the hits, grouped by list. Facets use the same app
 * keys and paging, but count records instead of matching words.
 */
import type { App } from './accounts.ts';
import type { Fixtures } from './fixtures.ts';
import { embedOnly, type Resource } from './http/collection.ts';
import { Refusal, type Service } from './http/service.ts';
import { type MediaItem, mediaItemResource, speakersOf } from './media.ts';
import { bookOf, books, meet } from './scripture.ts';
import { type TagResource, tagsInUse } from './tags.ts';

/** One thing that can be found. */
interface Entry {
  type: string;
  id: string;
  /** Searched and sorted by. */
  fields: Record<string, string | undefined>;
  /** The list that brings the whole resource along, and the resource. */
  embedded?: [list: string, resource: Resource];
}

/** What a search is limited to. */
interface Scope {
  appKeys: string[];
  container: string | null;
  /**
   * The centre of the search, and the greatest distance from it.
   */
  near?: { latitude: number; longitude: number; miles: number };
  /**
   * Undefined means no limit. With several values, one match is enough.
   */
  tags?: string[];
  scriptures?: string[];
}

/** What each domain holds. A service whose records can be found adds a domain. */
const domains: Record<string, (data: Fixtures, scope: Scope) => Entry[]> = {
  library: findInLibrary,
  apps: findApps,
};

export const search: Service = {
  token: 'required',
  routes: {
    'GET /search/v1/hits': ({ query, data }) => {
      const domain = query.get('d') ?? 'library';
      // `hasOwn` also refuses names that every object inherits, such as "constructor", which a
      // plain lookup would find.
      if (!Object.hasOwn(domains, domain))
        throw new Refusal(400, `There is no domain "${domain}".`);

      const types = query.get('type')?.split(',');
      const entries = domains[domain](data, readScope(query)).filter(
        ({ type }) => !types || types.includes(type),
      );
      // The order can come in one `sort` parameter or in several; joined by commas, they mean the
      // same.
      const found = sort(rank(entries, query), query.getAll('sort').join(','));
      const page = pageOf(found, query);

      const embedded: Record<string, Resource[]> = {};
      // Apps have no `embedded`, so the default lets them pass through without adding a list.
      for (const { embedded: [list, resource] = [] } of page) {
        if (list && resource) (embedded[list] ??= []).push(resource);
      }
      const hits = page.map(({ type, id, fields }) => ({ type, id, fields }));
      return {
        body: { count: page.length, total: found.length, _embedded: { hits, ...embedded } },
      };
    },

    'GET /search/v1/facets': ({ query, data }) => {
      const { appKeys } = readScope(query);
      const facet = query.get('facet') ?? 'tags';
      const values =
        facet === 'books' ? countBooks(data, appKeys) : countTags(data, appKeys, query);
      // The sort is stable, so tags with equal counts stay in alphabetical order, and books in the
      // order of `books`.
      if (query.get('sort') === 'count') values.sort((a, b) => b.count - a.count);
      const page = pageOf(values, query);
      return {
        body: {
          count: page.length,
          total: values.length,
          _embedded: { facets: { [facet]: page } },
        },
      };
    },
  },
};

function pageOf<Item>(items: Item[], query: URLSearchParams): Item[] {
  const start = Number(query.get('start') ?? 0);
  // `start=15` without a size gives the entries with index 15 to 29. A start beyond the end gives
  // an empty page.
  return items.slice(start, start + Number(query.get('size') ?? 15));
}

function readScope(query: URLSearchParams): Scope {
  const filter = readFilter(query.get('fq'));
  // "40.1,-105.2" becomes the numbers 40.1 and -105.2. Without `loc` they are meaningless, and
  // `near` stays undefined.
  const [latitude, longitude] = String(filter.loc ?? '')
    .split(',')
    .map(Number);
  return {
    appKeys: String(query.get('app_key') ?? filter.app_keys ?? '')
      .split(',')
      .filter(Boolean),
    container: query.get('c'),
    near: filter.loc ? { latitude, longitude, miles: Number(filter.dist ?? 30) } : undefined,
    tags: query.get('tag')?.split(','),
    scriptures: query.get('scripture')?.split(','),
  };
}

function readFilter(text: string | null): Record<string, unknown> {
  try {
    // A missing or empty filter counts as `{}`. The last fallback is for the text "null", which is
    // valid JSON but has no properties to read.
    return JSON.parse(text || '{}') ?? {};
  } catch {
    throw new Refusal(400, 'The filter query "fq" must be JSON.');
  }
}

/**
 * Without app keys this finds nothing, as an item must belong to one of them. An item must pass
 * both the tag limit and the scripture limit if both are given.
 */
function findInLibrary(data: Fixtures, { appKeys, tags, scriptures }: Scope): Entry[] {
  const items = data
    .list<MediaItem>('media-items')
    .filter(({ app_key, status }) => appKeys.includes(app_key) && status === 'published')
    .map(item => ({
      item,
      tagged: [
        ...item.topics.map(topic => `topic:${topic}`),
        ...speakersOf(item).map(name => `speaker:${name}`),
      ],
    }))
    .filter(({ tagged }) => !tags || tags.some(tag => tagged.includes(tag)))
    .filter(
      ({ item }) =>
        !scriptures ||
        scriptures.some(wanted => item.scriptures.some(reference => meet(wanted, reference))),
    )
    .map(({ item }): Entry => {
      const { id, app_key, title, subtitle, speaker, date } = item;
      const resource = embedOnly(
        mediaItemResource(data, item),
        'images,audio.audio-outputs,video.video-outputs,broadcast',
      );
      // With the topics in `tag_title`, a search for a topic finds its items as well as the tag
      // itself.
      const fields = { app_key, title, subtitle, speaker, date, tag_title: item.topics.join(', ') };
      return { type: 'media-item', id, fields, embedded: ['media-items', resource] };
    });
  // A search by tag or passage wants the matching media, so the tags themselves are left out.
  if (tags || scriptures) return items;

  const tagEntries = tagsInUse(data, appKeys).map((tag): Entry => {
    const resource = embedOnly(tag, 'square-image');
    return {
      type: `tag:${tag.type}`,
      id: tag.id,
      fields: { tag_title: tag.title },
      embedded: [`${tag.type}s`, resource],
    };
  });
  return [...tagEntries, ...items];
}

function findApps(data: Fixtures, { container, near }: Scope): Entry[] {
  // Nearest first. Without a location every distance is 0, which keeps the order of the records
  // and leaves `distance` undefined.
  return data
    .list<App>('apps')
    .filter(({ container_app_key }) => container_app_key === container)
    .map(app => ({ app, miles: near ? milesBetween(near, app) : 0 }))
    .filter(({ miles }) => !near || miles <= near.miles)
    .toSorted((a, b) => a.miles - b.miles)
    .map(({ app: { id, title }, miles }) => ({
      type: 'app',
      id,
      fields: { app_key: id, title, distance: near && `${miles.toFixed(1)} mi` },
    }));
}

interface Place {
  latitude: number;
  longitude: number;
}

/**
 * The haversine formula for the distance along the surface of a sphere. Two places one degree of
 * latitude apart on the same meridian are about 69.1 miles from each other.
 */
function milesBetween(a: Place, b: Place): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const [north, east] = [
    radians(b.latitude - a.latitude) / 2,
    radians(b.longitude - a.longitude) / 2,
  ];
  const chord =
    Math.sin(north) ** 2 +
    Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * Math.sin(east) ** 2;
  return 2 * 3959 * Math.asin(Math.sqrt(chord));
}

type Ranked = Entry & { score: number };

/**
 * Keeps the entries that have every word of `q` in some field, and scores them by
 * the weights of `q.options` (`"title^5"`). `gra*` stands for words that begin so,
 * `matchall` and no query for everything.
 */
function rank(entries: Entry[], query: URLSearchParams): Ranked[] {
  const wanted = query.get('q') ?? 'matchall';
  const patterns = wanted === 'matchall' ? [] : (plain(wanted).match(/[\p{L}\p{N}]+\*?/gu) ?? []);
  // "title^5 tag_title^2" gives these two fields the weights 5 and 2. Other fields have the weight
  // 1.
  const weights = new Map(
    [...(query.get('q.options') ?? '').matchAll(/(\w+)\^(\d+)/g)].map(([, field, weight]) => [
      field,
      Number(weight),
    ]),
  );

  return entries.flatMap(entry => {
    // Each word scores by its best field, not by the sum of its fields. With `title^5`, the query
    // "psalm rest" gives 5 + 1 = 6 to an item with "Psalm" in its title and "Rest" only among its
    // topics.
    const scores = patterns.map(pattern =>
      Math.max(
        0,
        ...Object.entries(entry.fields).map(([field, text = '']) => {
          // Compares whole words: "rest" doesn't match "restore", but `rest*` does.
          const words = plain(text).split(/[^\p{L}\p{N}]+/u);
          const has = pattern.endsWith('*')
            ? words.some(word => word.startsWith(pattern.slice(0, -1)))
            : words.includes(pattern);
          return has ? (weights.get(field) ?? 1) : 0;
        }),
      ),
    );
    // A 0 means that some word is in no field, or only in fields of weight 0, and drops the entry.
    // Without patterns there are no scores, so every entry stays, with a sum of 0.
    return scores.includes(0)
      ? []
      : [{ ...entry, score: scores.reduce((sum, score) => sum + score, 0) }];
  });
}

/** Lower case, without accents and apostrophes. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\p{M}'’]/gu, '')
    .toLowerCase();

/** `_score desc,date desc`: the best first, then the newest. */
function sort(entries: Ranked[], order: string): Ranked[] {
  // "_score desc,date desc" becomes `[['_score', 'desc'], ['date', 'desc']]`. An empty order gives
  // one key with an empty name, for which all entries are equal, so they keep their order. The
  // apps rely on this to stay sorted by distance.
  const keys = order.split(',').map(key => key.trim().split(' '));
  return entries.toSorted((a, b) => {
    for (const [field, direction] of keys) {
      // Fields are compared as text. A missing one counts as empty, and so comes first, or last
      // with `desc`.
      const difference =
        field === '_score'
          ? a.score - b.score
          : (a.fields[field] ?? '').localeCompare(b.fields[field] ?? '');
      if (difference !== 0) return direction === 'desc' ? -difference : difference;
    }
    return 0;
  });
}

interface FacetValue {
  value: string;
  count: number;
  _embedded?: { tag: Resource };
}

function countTags(data: Fixtures, appKeys: string[], query: URLSearchParams): FacetValue[] {
  const withTag = (tag: TagResource) =>
    query.has('include') ? { _embedded: { tag: embedOnly(tag, 'square-image') } } : {};
  // Without a `type` in the query no tag matches, and the list is empty.
  return tagsInUse(data, appKeys)
    .filter(({ type }) => type === query.get('type'))
    .map(tag => ({ value: `${tag.type}:${tag.title}`, count: tag.tagging_count, ...withTag(tag) }))
    .sort((a, b) => a.value.localeCompare(b.value));
}

function countBooks(data: Fixtures, appKeys: string[]): FacetValue[] {
  const items = data
    .list<MediaItem>('media-items')
    .filter(({ app_key, status }) => appKeys.includes(app_key) && status === 'published');
  // An item counts once for a book, however many of its references are from it.
  const count = (book: string) =>
    items.filter(({ scriptures }) => scriptures.some(reference => bookOf(reference) === book))
      .length;
  // Keeps the order of `books`, and omits those without media.
  return books.map(book => ({ value: book, count: count(book) })).filter(facet => facet.count > 0);
}
