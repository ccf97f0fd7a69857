import { Refusal } from './refusal.ts';
import type { Answer } from './service.ts';

/** A resource as services answer it: fields of its own, and other resources inside `_embedded`. */
export interface Resource {
  _embedded?: Record<string, unknown>;
}

/**
 * One page of a list, by the query parameters that all services share:
 * `filter[…]`, `sort`, `page[number]`, `page[size]` and `include`.
 * The resources come with everything embedded; only what `include` names stays.
 */
export function listAnswer(
  name: string,
  resources: Resource[],
  query: URLSearchParams,
  include = query.get('include'),
): Answer {
  const found = sortBy(filterBy(resources, query), query.get('sort'));
  const size = pageParameter(query, 'size', 20);
  const start = (pageParameter(query, 'number', 1) - 1) * size;
  const page = found.slice(start, start + size).map(resource => embedOnly(resource, include));
  return { body: { count: page.length, total: found.length, _embedded: { [name]: page } } };
}

function pageParameter(query: URLSearchParams, name: string, usual: number): number {
  const value = Number(query.get(`page[${name}]`) ?? usual);
  if (!Number.isInteger(value) || value < 1)
    throw new Refusal(400, `page[${name}] must be a number from 1 up.`);
  return value;
}

/** Keeps the embedded resources named in `include`: `images,audio.audio-outputs`. */
export function embedOnly(resource: Resource, include: string | null | undefined): Resource {
  const { _embedded: all = {}, ...fields } = resource;
  const wanted = new Map<string, string[]>();
  for (const path of include?.split(',') ?? []) {
    const [name, ...inner] = path.trim().split('.');
    wanted.set(name, [...(wanted.get(name) ?? []), inner.join('.')]);
  }
  const kept = Object.entries(all)
    .filter(([name, value]) => wanted.has(name) && value !== undefined)
    .map(([name, value]) => {
      const inner = wanted.get(name)?.join(',') ?? '';
      const trim = (entry: Resource) => embedOnly(entry, inner);
      return [name, Array.isArray(value) ? value.map(trim) : trim(value as Resource)];
    });
  return kept.length > 0 ? { ...fields, _embedded: Object.fromEntries(kept) } : fields;
}

/**
 * `filter[key]=value`, where the value may be a list (`a,b`: one of them), `null`
 * (there is none), `!value`, `<value` or `>value`, and the key may lead into an
 * embedded resource (`broadcast.status`). `a|b` with `x|y` means a is x or b is y.
 */
function filterBy(resources: Resource[], query: URLSearchParams): Resource[] {
  const filters = [...query].flatMap(([name, value]) => {
    const key = /^filter\[(.+)\]$/.exec(name)?.[1];
    return key ? [{ keys: key.split('|'), values: value.split('|') }] : [];
  });
  return resources.filter(resource =>
    filters.every(({ keys, values }) =>
      keys.some((key, index) => fits(read(resource, key), values[index] ?? '')),
    ),
  );
}

function fits(actual: string[], wanted: string): boolean {
  if (wanted.startsWith('!')) return !fits(actual, wanted.slice(1));
  if (wanted.startsWith('<')) return actual.some(value => compare(value, wanted.slice(1)) < 0);
  if (wanted.startsWith('>')) return actual.some(value => compare(value, wanted.slice(1)) > 0);
  return wanted
    .split(',')
    .some(option => actual.includes(option) || (option === 'null' && actual.length === 0));
}

/** The values at a dotted path. There are several when it leads through a list. */
function read(value: unknown, path: string): string[] {
  if (value === undefined || value === null) return [];
  if (Array.isArray(value)) return value.flatMap(entry => read(entry, path));
  if (!path) return [String(value)];
  const [name, ...rest] = path.split('.');
  const record = value as Record<string, unknown> & Resource;
  return read(record[name] ?? record._embedded?.[name], rest.join('.'));
}

/** `sort=-date,title`: newest first, then by title. */
function sortBy(resources: Resource[], sort: string | null): Resource[] {
  if (!sort) return resources;
  const keys = sort
    .split(',')
    .map(key => ({ path: key.replace(/^-/, ''), direction: key.startsWith('-') ? -1 : 1 }));
  return resources.toSorted((a, b) => {
    for (const { path, direction } of keys) {
      const order = compare(read(a, path)[0] ?? '', read(b, path)[0] ?? '');
      if (order !== 0) return order * direction;
    }
    return 0;
  });
}

function compare(a: string, b: string): number {
  return a.localeCompare(b, 'en', { numeric: true });
}
