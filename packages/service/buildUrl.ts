import pluralize from 'pluralize';

type Pair = readonly [key: string, value: string | number | boolean];

/** The query parameters of a URL. Most names are those of JSON:API. */
export interface AddressQuery {
  queries?: readonly Pair[];
  /** The key may be a dotted path ("end-user.id"), the value a list ("1,2"). */
  filters?: readonly Pair[];
  pages?: readonly Pair[];
  /** Related resources to embed. */
  includes?: readonly string[];
  /** For each type of resource, the only fields that the response should have. */
  fields?: readonly Pair[];
  /** A leading "-" means descending. */
  sorts?: readonly string[];
  recurringID?: string | null;
}

export interface Address extends AddressQuery {
  /** The base URL of the service, without a trailing slash. */
  host: string;
  resource: string;
  /** By default the path has the plural of `resource`. False uses it unchanged. */
  pluralizeResource?: boolean;
  /** May hold several segments ("12/related"). */
  id?: string | null;
}

export const EBuildParamTypes = {
  QUERIES: 'queries',
  FILTERS: 'filters',
  PAGES: 'pages',
  INCLUDES: 'includes',
  FIELDS: 'fields',
  SORTS: 'sorts',
  RECURRING_ID: 'recurringID',
} as const satisfies Record<string, keyof AddressQuery>;

/**
 * Filters and pages may contain commas, arrows and encoded text. The services expect these
 * unchanged, so this encodes only characters that would break the query.
 */
const encodeUnsafe = (value: Pair[1]) =>
  String(value).replace(/[&#+]|%(?![\da-f]{2})/gi, encodeURIComponent);

export function buildParams(query: AddressQuery) {
  const { queries = [], filters = [], pages = [], includes, fields = [], sorts } = query;
  const items = [
    ...queries.map(([key, value]) => `${key}=${encodeURIComponent(value)}`),
    ...filters.map(([key, value]) => `filter[${key}]=${encodeUnsafe(value)}`),
    ...pages.map(([key, value]) => `page[${key}]=${encodeUnsafe(value)}`),
    ...(includes ? [`include=${includes.join(',')}`] : []),
    ...fields.map(([type, names]) => `fields[${type}]=${names}`),
    ...(sorts ? [`sort=${sorts.join(',')}`] : []),
    ...(query.recurringID ? [`recurringID=${encodeURIComponent(query.recurringID)}`] : []),
  ];
  return items.length ? `?${items.join('&')}` : '';
}

export const pluralOf = (resource: string) =>
  resource.endsWith('s') ? resource : pluralize(resource);

/** Browsers and phones also resolve an encoded "..". */
const leadsUp = (segment: string) => /^(?:\.|%2e){1,2}$/i.test(segment);

/** The id may come from a link that anybody can write, and must not lead to another resource. */
const toPath = (id: string) =>
  id
    .replace(/[\t\n\r]/g, '') // they are ignored in URLs, and could hide ".."
    .replace(/[?#\\]/g, encodeURIComponent)
    .split('/')
    .filter(segment => !leadsUp(segment))
    .join('/');

/** Builds the URL of a resource, or of a list of resources if there is no `id`. */
export function buildUrl({ host, resource, pluralizeResource = true, id, ...query }: Address) {
  const path = [
    host,
    pluralizeResource ? pluralOf(resource) : resource,
    ...(id ? [toPath(id)] : []),
  ];
  return path.join('/') + buildParams(query);
}
