import type { IncomingHttpHeaders } from 'node:http';

import { HttpError } from './http-error.ts';
import type { ServiceResponse } from './service.ts';

/** A resource as services send it: its own fields, and related resources inside `_embedded`. */
export interface Resource {
  _embedded?: Record<string, unknown>;
}

/**
 * Returns one page of a list. All services have the same query parameters for lists:
 * `filter[…]`, `sort`, `page[number]`, `page[size]` and `include`.
 * Pass resources with everything embedded: the response keeps only what `include` names.
 */
export function listResponse(
  name: string,
  resources: Resource[],
  query: URLSearchParams,
  include = query.get('include'),
): ServiceResponse {
  const found = sortBy(filterBy(resources, query), query.get('sort'));
  const size = pageParameter(query, 'size', 20);
  const start = (pageParameter(query, 'number', 1) - 1) * size;
  const page = found.slice(start, start + size).map(resource => embedOnly(resource, include));
  return { body: { count: page.length, total: found.length, _embedded: { [name]: page } } };
}

/** Some services count the whole list only if the request has the header "Collection-Total". */
export function totalIfRequested(
  response: ServiceResponse,
  headers: IncomingHttpHeaders,
): ServiceResponse {
  if (headers['collection-total'] === 'include') return response;
  return { ...response, body: { ...(response.body as object), total: undefined } };
}

function pageParameter(query: URLSearchParams, name: string, defaultValue: number): number {
  const value = Number(query.get(`page[${name}]`) ?? defaultValue);
  if (!Number.isInteger(value) || value < 1)
    throw new HttpError(400, `page[${name}] must be a whole number, 1 or more.`);
  return value;
}

/** Removes all embedded resources but those in `include`, such as `images,audio.audio-outputs`. */
export function embedOnly(resource: Resource, include: string | null | undefined): Resource {
  const { _embedded: all = {}, ...fields } = resource;
  const included = new Map<string, string[]>();
  for (const path of include?.split(',') ?? []) {
    const [name, ...inner] = path.trim().split('.');
    included.set(name, [...(included.get(name) ?? []), inner.join('.')]);
  }
  const kept = Object.entries(all)
    .filter(([name, value]) => included.has(name) && value !== undefined)
    .map(([name, value]) => {
      const inner = included.get(name)?.join(',') ?? '';
      const trim = (entry: Resource) => embedOnly(entry, inner);
      return [name, Array.isArray(value) ? value.map(trim) : trim(value as Resource)];
    });
  return kept.length > 0 ? { ...fields, _embedded: Object.fromEntries(kept) } : fields;
}

/**
 * Applies the `filter[key]=value` parameters of a query. The key may be a path into an embedded
 * resource, such as `broadcast.status`. The value is one of:
 * - `a,b`: the field equals one of these values;
 * - `null`: the field is missing;
 * - `!value`, `<value` or `>value`: not equal, less or greater;
 * - `*text*`: the field contains the text, in upper or lower case.
 *
 * `filter[a|b]=x|y` keeps resources whose `a` is x or whose `b` is y.
 */
function filterBy(resources: Resource[], query: URLSearchParams): Resource[] {
  const filters = [...query].flatMap(([name, value]) => {
    const key = /^filter\[(.+)\]$/.exec(name)?.[1];
    return key ? [{ keys: key.split('|'), values: value.split('|') }] : [];
  });
  return resources.filter(resource =>
    filters.every(({ keys, values }) =>
      keys.some((key, index) => matches(valuesAt(resource, key), values[index] ?? '')),
    ),
  );
}

function matches(actual: string[], expected: string): boolean {
  if (expected.startsWith('!')) return !matches(actual, expected.slice(1));
  const part = /^\*(.*)\*$/s.exec(expected)?.[1].toLowerCase();
  if (part !== undefined) return actual.some(value => value.toLowerCase().includes(part));
  if (expected.startsWith('<')) return actual.some(value => compare(value, expected.slice(1)) < 0);
  if (expected.startsWith('>')) return actual.some(value => compare(value, expected.slice(1)) > 0);
  return expected
    .split(',')
    .some(option => actual.includes(option) || (option === 'null' && actual.length === 0));
}

/** The values at a path such as `broadcast.status`. A path through a list can have several. */
function valuesAt(value: unknown, path: string): string[] {
  if (value === undefined || value === null) return [];
  if (Array.isArray(value)) return value.flatMap(entry => valuesAt(entry, path));
  if (!path) return [String(value)];
  const [name, ...rest] = path.split('.');
  const record = value as Record<string, unknown> & Resource;
  return valuesAt(record[name] ?? record._embedded?.[name], rest.join('.'));
}

/** Example: `-date,title` sorts by date, newest first, and then by title. */
function sortBy(resources: Resource[], sort: string | null): Resource[] {
  if (!sort) return resources;
  const keys = sort
    .split(',')
    .map(key => ({ path: key.replace(/^-/, ''), direction: key.startsWith('-') ? -1 : 1 }));
  return resources.toSorted((a, b) => {
    for (const { path, direction } of keys) {
      const order = compare(valuesAt(a, path)[0] ?? '', valuesAt(b, path)[0] ?? '');
      if (order !== 0) return order * direction;
    }
    return 0;
  });
}

function compare(a: string, b: string): number {
  return a.localeCompare(b, 'en', { numeric: true });
}
