/*
 * Answers searches for hits in one domain and for facets, the counts per tag or book. For hits,
 * the domain applies its own filters, then the entries are narrowed by type, ranked and cut to a
 * page. Facets share the reading of the scope and the paging, but not the ranking. In both
 * responses `total` is the number before paging and `count` the size of the page.
 */
import type { Resource } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import type { Service } from '../http/service.ts';
import { apps } from './apps.ts';
import type { Domain, Scope } from './domain.ts';
import { countBooks, countTags } from './facets.ts';
import { groups } from './groups.ts';
import { library } from './library.ts';
import { people } from './people.ts';
import { rank } from './rank.ts';

/** What can be searched. The query parameter `d` contains one of these names. */
const domains: Record<string, Domain> = { apps, groups, library, people };

export const search: Service = {
  token: 'required',
  routes: {
    'GET /search/v1/hits': request => {
      const { query, data } = request;
      const name = query.get('d') ?? 'library';
      // A plain lookup would also find inherited properties, such as `constructor`.
      if (!Object.hasOwn(domains, name)) throw new HttpError(400, `There is no domain "${name}".`);

      const types = query.get('type')?.split(',');
      const entries = domains[name](data, readScope(query), request);
      // Repeated `sort` parameters act as one list. Without any, the entries keep the order of
      // their domain, such as the nearest app first.
      const found = rank(
        entries.filter(({ type }) => !types || types.includes(type)),
        query.get('q') ?? 'matchall',
        query.get('q.options') ?? '',
        query.getAll('sort').join(','),
      );
      const page = pageOf(found, query);

      const embedded: Record<string, Resource[]> = {};
      // The empty default allows for entries without a resource. A list is created with its first
      // resource, so an empty page has just `hits`.
      for (const { embedded: [list, resource] = [] } of page) {
        if (list && resource) (embedded[list] ??= []).push(resource);
      }
      // Details join the fields only now, after the ranking, which keeps them out of the search.
      const hits = page.map(({ type, id, fields, details }) => ({
        type,
        id,
        fields: { ...fields, ...details },
      }));
      return {
        body: { count: page.length, total: found.length, _embedded: { hits, ...embedded } },
      };
    },

    'GET /search/v1/facets': ({ query, data }) => {
      const { appKeys } = readScope(query);
      const kind = query.get('facet') ?? 'tags';
      const facets =
        kind === 'books'
          ? countBooks(data, appKeys)
          : countTags(data, appKeys, query.get('type'), query.has('include'));
      // Facets with equal counts keep their order by name or by book. The array was built for this
      // request, so it can be sorted in place.
      if (query.get('sort') === 'count') facets.sort((a, b) => b.count - a.count);
      const page = pageOf(facets, query);
      return {
        body: { count: page.length, total: facets.length, _embedded: { facets: { [kind]: page } } },
      };
    },
  },
};

function pageOf<Item>(items: Item[], query: URLSearchParams): Item[] {
  // `start=20` without a size returns the items 20 to 34. A start past the end gives an empty
  // page.
  const start = Number(query.get('start') ?? 0);
  return items.slice(start, start + Number(query.get('size') ?? 15));
}

function readScope(query: URLSearchParams): Scope {
  const filter = readFilter(query.get('fq'));
  const { app_keys, loc, dist = 30 } = filter;
  // `loc` may be a list with one text: `["40.16,-105.10"]` becomes `40.16,-105.10` and then two
  // numbers. Without `loc` the numbers are NaN, but `near` stays undefined.
  const [latitude, longitude] = String(loc).split(',').map(Number);
  // The parameter `app_key` takes precedence over `app_keys` in the filter.
  return {
    appKeys: (query.get('app_key') ?? String(app_keys)).split(','),
    container: query.get('c'),
    near: loc ? { latitude, longitude, miles: Number(dist) } : undefined,
    tags: query.get('tag')?.split(','),
    scriptures: query.get('scripture')?.split(','),
    filter,
  };
}

function readFilter(text: string | null): Record<string, unknown> {
  try {
    // A missing or empty text counts as an empty filter, and so does the JSON value `null`, which
    // could not be destructured later.
    return JSON.parse(text || '{}') ?? {};
  } catch {
    throw new HttpError(400, 'The filter query "fq" must be JSON.');
  }
}
