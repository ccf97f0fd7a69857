/*
 * Pins down the addresses of searches and facet lists, including the order of their parameters,
 * because a hits address is also a cache key. The first test sends searches and looks into the
 * storage, the table only builds addresses, and the last test does both for facets.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { network } from '#test/fakeNetwork';

import { facets, prepareFacetsUrl, prepareHitsUrl, search, TAG_TYPES } from './SearchService';

// Gives a search without a token the fixed header "Bearer guest".
jest.mock('./guestToken', () => ({ getGuestToken: async () => 'guest' }));

const appFilterValue = 'CHURCH';
const service = 'http://localhost:4000/search/v1';

/**
 * Decodes an address to "key=value" texts in their order, without the paging. Repeated keys stay,
 * so two `sort` pairs show up as two.
 */
const pairsOf = (address: string) => {
  const query = new URL(address).searchParams;
  return [...query].map(pair => pair.join('=')).filter(pair => !/^(size|start)=/.test(pair));
};

test('equal searches have the same URL, under which the response is cached', async () => {
  await AsyncStorage.clear();
  const request = { query: 'grace*', page: 2, appFilterValue };
  // Page 2 with the default size of 15 starts at (2 - 1) * 15 = 15. As the query isn't "matchall",
  // the weights in `q.options` belong to it.
  const address = [
    `${service}/hits?d=library&size=15&start=15&fq=%7B%22app_keys%22%3A%22CHURCH%22%7D`,
    'channels=mobile&q=grace*&sort=_score%20desc%2Cdate%20desc%2Ccreated_at%20desc',
    'q.options=%7B%20fields%3A%20%5B%22tag_title%5E6%22%2C%22title%5E5%22%2C%22subtitle%5E3%22%2C%22speaker%5E2%22%5D%20%7D',
  ].join('&');
  network.answer = () => ({ body: { total: 16 } });
  // The token may change only the header. In the address, it would split the cache by user.
  await search({ ...request, token: '' });
  await search({ ...request, token: 'ann' });
  expect(network.sent).toMatchObject([
    { url: address, headers: { Authorization: 'Bearer guest' } },
    { url: address, headers: { Authorization: 'Bearer ann' } },
  ]);

  // Leaves time to store the answer before the network goes offline. After that, the body with the
  // total 16 can only come from the cache.
  await new Promise(resolve => setTimeout(resolve, 10));
  network.answer = network.offline;
  expect((await search({ ...request, getFromCache: true })).body).toEqual({ total: 16 });
  const names = await AsyncStorage.getAllKeys();
  expect(names).toContain(`searchApp:${address}`);
});

const byScore = 'sort=_score desc,date desc,created_at desc';
const newestFirst = 'sort=date desc,created_at desc';
const inChurch = 'fq={"app_keys":"CHURCH"}';

// Each row has a title, a request and the exact pairs. A tag or a scripture adds its own sort at
// the end, so a query with a tag in the library has two. A given `sort` replaces the pairs of the
// query, and groups get "structured" only for "matchall".
test.each([
  [
    'media with a tag',
    { appFilterValue, query: 'matchall', tag: 'topic:Rest' },
    [
      'd=library',
      inChurch,
      'channels=mobile',
      'q=matchall',
      byScore,
      'tag=topic:Rest',
      newestFirst,
    ],
  ],
  [
    'media about a psalm',
    { appFilterValue, type: ['media-item', 'tag:topic'], scripture: 'Ps.23' },
    [
      'd=library',
      inChurch,
      'channels=mobile',
      'type=media-item,tag:topic',
      'scripture=Ps.23',
      newestFirst,
    ],
  ],
  [
    'media in another order, which ignores the query',
    { appFilterValue, query: 'rest', sort: 'title' },
    ['d=library', inChurch, 'channels=mobile', 'sort=title'],
  ],
  [
    'all groups',
    { appFilterValue, domain: 'groups', query: 'matchall', hasChannel: false },
    ['d=groups', inChurch, 'q=matchall', 'q.parser=structured'],
  ],
  [
    'groups by name',
    { appFilterValue, domain: 'groups', query: 'men' },
    ['d=groups', inChurch, 'channels=mobile', 'q=men'],
  ],
  [
    'people',
    { domain: 'people', filterQuery: '{"org":"grace"}', query: 'ann', queryOptions: '{}' },
    ['d=people', 'fq={"org":"grace"}', 'channels=mobile', 'q=ann', 'q.options={}'],
  ],
  [
    'the member apps of a container app',
    { domain: 'apps', containerAppKey: 'NETWORK' },
    ['d=apps', 'c=NETWORK', 'channels=mobile'],
  ],
])('has the right parameters to search %s', (_, request, pairs) =>
  expect(pairsOf(prepareHitsUrl(request))).toEqual(pairs),
);

test('lists topics for one or several apps, and scripture by book', async () => {
  const tagType = TAG_TYPES.TOPIC;
  // Page 3 starts at (3 - 1) * 15 = 30.
  expect(prepareFacetsUrl({ appFilterValue, tagType, page: 3, include: true })).toBe(
    `${service}/facets?size=15&start=30&channel=mobile&type=topic&facet=tags&sort=value&app_key=CHURCH&include=true`,
  );
  // The comma decides: several keys become a JSON filter in `fq`, while a single one goes into
  // `app_key`.
  expect(pairsOf(prepareFacetsUrl({ appFilterValue: 'A,B', tagType }))).toContain(
    'fq={"app_keys":"A,B"}',
  );
  // `facets` itself chooses "books" for scripture, so this needs a real request. The calls above
  // send nothing.
  await facets({ appFilterValue, tagType: TAG_TYPES.SCRIPTURE });
  expect(pairsOf(network.sent[0].url)).toContain('facet=books');
});
