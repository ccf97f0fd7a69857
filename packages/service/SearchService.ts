import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import type { GetOptions } from './BaseService';
import { buildUrl } from './buildUrl';
import { searchAppCache } from './CacheService';
import { readAsGuest } from './readAsGuest';
import { DEFAULT_PAGE_SIZE, DOMAIN_GROUPS, DOMAIN_LIBRARY, DOMAIN_PEOPLE } from './searchDomains';

const log = debug('umo:service:SearchService');

export const TAG_TYPES = { TOPIC: 'topic', SPEAKER: 'speaker', SCRIPTURE: 'scripture' } as const;

/** The names of the parameters in the addresses of the search service. */
export const SEARCH_QUERY_STRING = {
  APP_KEY: 'app_key',
  CHANNELS: 'channels',
  CHANNEL: 'channel',
  CONTEXT: 'context',
  CURSOR: 'cursor',
  /** The key of a container app. */
  C: 'c',
  /** The domain. */
  D: 'd',
  /** A filter in JSON. */
  FQ: 'fq',
  Q: 'q',
  Q_OPTIONS: 'q.options',
  Q_PARSER: 'q.parser',
  RETURN: 'return',
  SIZE: 'size',
  SORT: 'sort',
  /** The position of the first result. */
  START: 'start',
  TAG: 'tag',
  TYPE: 'type',
  FACET: 'facet',
  SCRIPTURE: 'scripture',
  INCLUDE: 'include',
} as const;

/** Those with whole numbers as values. */
export const SEARCH_QUERY_INTEGER = { SIZE: 'size', START: 'start' } as const;

/** Those that can be true or false. */
export const SEARCH_QUERY_BOOLEAN = { INCLUDE: 'include' } as const;

const names = SEARCH_QUERY_STRING;
const { SIZE, START } = SEARCH_QUERY_INTEGER;

type TagType = (typeof TAG_TYPES)[keyof typeof TAG_TYPES];

export interface HitsRequest {
  /** One of the domains in `searchConstants`. Default: the library. */
  domain?: string;
  /** The first page is 1. */
  page?: number;
  size?: number;
  /** One app key, or several joined with ",". */
  appFilterValue?: string;
  /** A filter in JSON that replaces `appFilterValue`, such as an organisation or a distance. */
  filterQuery?: string;
  /** Searches the member apps of this container app. */
  containerAppKey?: string;
  /** Finds only items for the "mobile" channel. Default: true. */
  hasChannel?: boolean;
  /** "media-item", "tag:speaker", "tag:topic", … */
  type?: string[];
  /** With a sort order, `query` is ignored. */
  sort?: string;
  /** "matchall" finds everything. */
  query?: string;
  /** Only for the domain "people". */
  queryOptions?: string;
  /** The type and the value of a tag, such as "topic:Rest". */
  tag?: string;
  scripture?: string;
}

export interface FacetsRequest {
  /** One app key, or several joined with ",". */
  appFilterValue: string;
  page?: number;
  size?: number;
  tagType: TagType;
  facet?: string;
  sort?: string;
  include?: string | boolean;
}

type Read = Pick<GetOptions, 'getFromCache' | 'signal'>;
type Pair = [key: string, value: string | number];

const matchAll = 'matchall';
const newestFirst = 'date desc,created_at desc';
const libraryWeights = '{ fields: ["tag_title^6","title^5","subtitle^3","speaker^2"] }';

const filterByApps = (appKeys: string) => JSON.stringify({ app_keys: appKeys });

function queryPairs({ domain, query, queryOptions }: HitsRequest): Pair[] {
  if (!query) return [];
  const pairs: Pair[] = [[names.Q, query]];
  if (domain === DOMAIN_LIBRARY) {
    pairs.push([names.SORT, `_score desc,${newestFirst}`]);
    if (query !== matchAll) pairs.push([names.Q_OPTIONS, libraryWeights]);
  }
  if (domain === DOMAIN_GROUPS && query === matchAll) pairs.push([names.Q_PARSER, 'structured']);
  if (domain === DOMAIN_PEOPLE && queryOptions) pairs.push([names.Q_OPTIONS, queryOptions]);
  return pairs;
}

/** The URL of a search. It is also the key in the cache, so equal searches must have equal URLs. */
export function prepareHitsUrl(request: HitsRequest) {
  const {
    domain = DOMAIN_LIBRARY,
    page = 1,
    size = DEFAULT_PAGE_SIZE,
    appFilterValue,
    filterQuery = appFilterValue && filterByApps(appFilterValue),
    containerAppKey,
    hasChannel = true,
    type = [],
    sort,
    tag,
    scripture,
  } = request;
  const queries: Pair[] = [
    [names.D, domain],
    [SIZE, size],
    [START, (page - 1) * size],
  ];
  if (filterQuery) queries.push([names.FQ, filterQuery]);
  if (containerAppKey) queries.push([names.C, containerAppKey]);
  if (hasChannel) queries.push([names.CHANNELS, 'mobile']);
  if (type.length) queries.push([names.TYPE, type.join(',')]);
  queries.push(...(sort ? [[names.SORT, sort] as Pair] : queryPairs({ ...request, domain })));
  if (scripture) queries.push([names.SCRIPTURE, scripture], [names.SORT, newestFirst]);
  if (tag) queries.push([names.TAG, tag], [names.SORT, newestFirst]);
  return buildUrl({ host: getEnvironment().searchHost, resource: 'hits', queries });
}

/** The URL of a list of topics, speakers or books of the Bible, each with its number of items. */
export function prepareFacetsUrl({
  appFilterValue,
  page = 1,
  size = DEFAULT_PAGE_SIZE,
  tagType,
  facet = 'tags',
  sort = 'value',
  include,
}: FacetsRequest) {
  const queries: Pair[] = [
    [SIZE, size],
    [START, (page - 1) * size],
    [names.CHANNEL, 'mobile'],
    [names.TYPE, tagType],
    [names.FACET, facet],
    [names.SORT, sort],
    appFilterValue.includes(',')
      ? [names.FQ, filterByApps(appFilterValue)]
      : [names.APP_KEY, appFilterValue],
  ];
  if (include) queries.push([SEARCH_QUERY_BOOLEAN.INCLUDE, String(include)]);
  return buildUrl({ host: getEnvironment().searchHost, resource: 'facets', queries });
}

const read = (url: string, options: Omit<GetOptions, 'url'>) =>
  readAsGuest({ ...options, url, skipTimestamp: true, cache: searchAppCache });

/** With `skipCaching`, nothing of the answer stays on the device. */
export function search({
  getFromCache,
  signal,
  token,
  skipCaching,
  ...request
}: HitsRequest & Read & Pick<GetOptions, 'token' | 'skipCaching'>) {
  log('search');
  return read(prepareHitsUrl(request), { getFromCache, signal, token, skipCaching });
}

export function facets({ getFromCache, signal, ...request }: Omit<FacetsRequest, 'facet'> & Read) {
  log('facets');
  const facet = request.tagType === TAG_TYPES.SCRIPTURE ? 'books' : 'tags';
  return read(prepareFacetsUrl({ ...request, facet }), { getFromCache, signal });
}

export default { search, facets };
