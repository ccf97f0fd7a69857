/*
 * Checks the search and facet routes over HTTP: which ids come back, in what order and on which
 * page, and how facets are counted. Most searches are rows of a table, and each row becomes a test
 * of its own. The tests only read, so they share one server, but the expected ids and counts
 * depend on the fixtures and can shift when those change.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from '../test-client.ts';

const { fetchJson } = await startTestServices();

/**
 * The ranking picks out the `name^number` pairs by pattern, so the text around them has no effect.
 * For one word, a match in `tag_title` scores 6 and one in `title` 5, which puts a topic before a
 * media item with the same word in its title.
 */
const weights = '{ fields: ["tag_title^6","title^5","subtitle^3","speaker^2"] }';
const byScore = '_score desc,date desc,created_at desc';

async function search(parameters: Record<string, string>) {
  // The parameters are spread after these defaults, so a row can replace the domain or the filter.
  const scope = { d: 'library', fq: '{"app_keys":"CHURCH"}', channels: 'mobile' };
  const { total, _embedded } = await fetchJson(
    `GET /search/v1/hits?${new URLSearchParams({ ...scope, ...parameters })}`,
  );
  return { total, ids: _embedded.hits.map(({ id }: any) => id), ..._embedded };
}

/**
 * The order of the ids is part of the expectation. Scriptures are compared by chapter:
 * `Exod.16.1-Exod.16.3` means chapter 16 to 16, and `Isa` without a chapter covers the whole book.
 */
const searches: [name: string, parameters: Record<string, string>, ids: string[]][] = [
  [
    'the best match first',
    { q: 'friendship*', 'q.options': weights, sort: byScore, size: '2' },
    ['topic-friendship', 'barnabas'],
  ],
  ['words in any field, without accents', { q: 'Válley rúth*' }, ['the-valley']],
  ['nothing for a part of a word without "*"', { q: 'tabi' }, []],
  [
    'media with one of several topics',
    { tag: 'topic:Creation,topic:Freedom', sort: 'date desc' },
    ['out-of-egypt', 'a-shoot-from-the-stump'],
  ],
  [
    'media about the same chapter',
    { scripture: 'Exod.16.1-Exod.16.3,Acts.9', sort: 'date desc' },
    ['barnabas', 'tabitha', 'enough-for-today'],
  ],
  [
    'media about a book of the Bible',
    { scripture: 'Isa', sort: 'date asc' },
    ['people-in-darkness', 'a-shoot-from-the-stump', 'comfort-my-people'],
  ],
  ['entries of one type', { q: 'hope', type: 'tag:topic' }, ['topic-hope']],
  [
    'media in several apps',
    { q: 'hospitality', type: 'media-item', fq: '{"app_keys":"NORTH1,SOUTH1"}', sort: 'title' },
    ['zacchaeus', 'entertaining-angels'],
  ],
  ['the members of a container', { d: 'apps', c: 'NETWORK', q: 'campus*' }, ['NORTH1', 'SOUTH1']],
  [
    'members near a location',
    { d: 'apps', c: 'NETWORK', fq: '{"loc":["40.16,-105.10"],"dist":15}' },
    ['NORTH1', 'CHURCH'],
  ],
];
for (const [name, parameters, ids] of searches) {
  test(`finds ${name}`, async () => assert.deepEqual((await search(parameters)).ids, ids));
}

test('"matchall" and "*" return all entries in pages, with the full resources', async () => {
  const first = await search({ q: 'matchall', size: '15', start: '0' });
  // `*` contains no letter or digit, so it yields no words and matches everything, just as
  // `matchall` does. That lets this request continue where the first page ended.
  const rest = await search({ q: '*', size: '100', start: '15' });
  assert.equal(first.ids.length, 15);
  // The sizes agree only if the two pages overlap nowhere and leave nothing out, which needs at
  // most 115 entries: 15 plus 100.
  assert.equal(new Set([...first.ids, ...rest.ids]).size, first.total);

  const lists: Record<string, string> = {
    'media-item': 'media-items',
    'tag:speaker': 'speakers',
    'tag:topic': 'topics',
  };
  for (const { type, id } of rest.hits)
    assert.ok(rest[lists[type]].some((resource: any) => resource.id === id));
});

test('facets contain the number of media items per speaker, topic and book', async () => {
  const facets = async (query: string, kind = 'tags') =>
    (await fetchJson(`GET /search/v1/facets?app_key=CHURCH&${query}`))._embedded.facets[kind];

  const [speaker] = await facets('type=speaker&sort=count&include=tags&size=1');
  assert.deepEqual(
    [speaker.value, speaker._embedded.tag.short_description],
    ['speaker:Hannah Okafor', 'Lead pastor'],
  );

  // The order by name comes from the counting itself; only `sort=count` changes it.
  const topics = await facets('type=topic&sort=value&size=3');
  assert.deepEqual(
    topics.map(({ value }: any) => value),
    ['topic:Community', 'topic:Creation', 'topic:Family'],
  );

  // `start=1` skips the first book that has media items. Books keep the order of the Bible,
  // whatever their counts.
  const books = await facets('type=scripture&facet=books&size=2&start=1', 'books');
  assert.deepEqual(books, [
    { value: 'Ps', count: 55 },
    { value: 'Prov', count: 1 },
  ]);
});
