import pluralize from 'pluralize';

type Pair = readonly [key: string, value: string | number | boolean];

/** What an address asks for, in the words of JSON:API. */
export interface AddressQuery {
  queries?: readonly Pair[];
  /** The key may be a dotted path ("end-user.id"), the value a list ("1,2"). */
  filters?: readonly Pair[];
  pages?: readonly Pair[];
  /** Related resources to embed. */
  includes?: readonly string[];
  /** For a type of resource, the only fields to send. */
  fields?: readonly Pair[];
  /** A leading "-" means descending. */
  sorts?: readonly string[];
  recurringID?: string | null;
}

export interface Address extends AddressQuery {
  /** Base address of the service, without a "/" at its end. */
  host: string;
  resource: string;
  /** False for a path that is not the plural of a resource's name. */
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
 * The services read filters and pages as they are written (commas, arrows, already encoded texts),
 * so only what would end the value or change it on the way is encoded.
 */
const encodeBreakers = (value: Pair[1]) =>
  String(value).replace(/[&#+]|%(?![\da-f]{2})/gi, encodeURIComponent);

export function buildParams(query: AddressQuery) {
  const { queries = [], filters = [], pages = [], includes, fields = [], sorts } = query;
  const items = [
    ...queries.map(([key, value]) => `${key}=${encodeURIComponent(value)}`),
    ...filters.map(([key, value]) => `filter[${key}]=${encodeBreakers(value)}`),
    ...pages.map(([key, value]) => `page[${key}]=${encodeBreakers(value)}`),
    ...(includes ? [`include=${includes.join(',')}`] : []),
    ...fields.map(([type, names]) => `fields[${type}]=${names}`),
    ...(sorts ? [`sort=${sorts.join(',')}`] : []),
    ...(query.recurringID ? [`recurringID=${encodeURIComponent(query.recurringID)}`] : []),
  ];
  return items.length ? `?${items.join('&')}` : '';
}

export const pluralOf = (resource: string) =>
  resource.endsWith('s') ? resource : pluralize(resource);

/** The address of a resource, or of a list of them, at one of the platform's services. */
export function buildUrl({ host, resource, pluralizeResource = true, id, ...query }: Address) {
  const path = [host, pluralizeResource ? pluralOf(resource) : resource, ...(id ? [id] : [])];
  return path.join('/') + buildParams(query);
}
