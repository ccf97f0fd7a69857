import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import type { GetOptions } from './BaseService';
import { buildUrl } from './buildUrl';
import { searchAppCache } from './CacheService';
import { readAsGuest } from './readAsGuest';
import { DEFAULT_PAGE_SIZE, DOMAIN_GROUPS, DOMAIN_LIBRARY, DOMAIN_PEOPLE } from './searchDomains';

const log = debug('umo:service:SearchService');

export const TAG_TYPES = { TOPIC: 'topic', SPEAKER: 'speaker', SCRIPTURE: 'scripture' } as const;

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
  const pairs: Pair[] = [['q', query]];
  if (domain === DOMAIN_LIBRARY) {
    pairs.push(['sort', `_score desc,${newestFirst}`]);
    if (query !== matchAll) pairs.push(['q.options', libraryWeights]);
  }
  if (domain === DOMAIN_GROUPS && query === matchAll) pairs.push(['q.parser', 'structured']);
  if (domain === DOMAIN_PEOPLE && queryOptions) pairs.push(['q.options', queryOptions]);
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
    ['d', domain],
    ['size', size],
    ['start', (page - 1) * size],
  ];
  if (filterQuery) queries.push(['fq', filterQuery]);
  if (containerAppKey) queries.push(['c', containerAppKey]);
  if (hasChannel) queries.push(['channels', 'mobile']);
  if (type.length) queries.push(['type', type.join(',')]);
  queries.push(...(sort ? [['sort', sort] as Pair] : queryPairs({ ...request, domain })));
  if (scripture) queries.push(['scripture', scripture], ['sort', newestFirst]);
  if (tag) queries.push(['tag', tag], ['sort', newestFirst]);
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
    ['size', size],
    ['start', (page - 1) * size],
    ['channel', 'mobile'],
    ['type', tagType],
    ['facet', facet],
    ['sort', sort],
    appFilterValue.includes(',')
      ? ['fq', filterByApps(appFilterValue)]
      : ['app_key', appFilterValue],
  ];
  if (include) queries.push(['include', String(include)]);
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
