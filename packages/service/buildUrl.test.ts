/*
 * Compares built addresses with literal text, so both the order of the parameters and their exact
 * encoding count. The forged ids are instead resolved by `URL`, and only the place where they lead
 * is checked.
 */
import { buildParams, buildUrl } from './buildUrl';

/**
 * The path `/media/v1` gives the forged ids below some levels to climb out of.
 */
const host = 'https://api.test/media/v1';

test.each([
  [
    {
      sorts: ['-position'],
      includes: ['images', 'audio'],
      pages: [['size', 20]],
      filters: [
        ['app_key', 'ABC123'],
        ['short_code', 'x7k2'],
      ],
    },
    '/media-items?filter[app_key]=ABC123&filter[short_code]=x7k2&page[size]=20&include=images,audio&sort=-position',
  ],
  [{ id: '9f3c' }, '/media-items/9f3c'],
  [{ id: '9f3c/related', includes: [] }, '/media-items/9f3c/related?include='],
  [{ id: '', filters: [], queries: [], fields: [] }, '/media-items'],
  [
    { resource: 'v3/setup', pluralizeResource: false, queries: [['analytics', '0']] },
    '/v3/setup?analytics=0',
  ],
  [
    { resource: 'hits', sorts: ['title'], queries: [['sort', 'date desc,"50%"']] },
    '/hits?sort=date%20desc%2C%2250%25%22&sort=title',
  ],
  [
    { resource: 'media-series', fields: [['groups', 'member_count']], recurringID: '7/8' },
    '/media-series?fields[groups]=member_count&recurringID=7%2F8',
  ],
] as const)('builds a URL from %j: %s', (parts, address) => {
  expect(buildUrl({ host, resource: 'media-item', ...parts })).toBe(host + address);
});

test.each(['../people/7', '%2e%2E/people/7', '.\n./people/7', '..\\people/7', '7?x=1', '7#x'])(
  'the id %j of a forged link leads to no other resource',
  id => {
    // `URL` resolves dot segments and drops line breaks as a browser does. `../people/7` must lose
    // its first segment and end as `media-items/people/7`.
    const { pathname, search, hash } = new URL(buildUrl({ host, resource: 'media-item', id }));
    expect(pathname).toMatch(/^\/media\/v1\/media-items\/./);
    expect(search + hash).toBe('');
  },
);

// A `%` stays if two hex digits follow, as in `%3A`. Otherwise it becomes `%25`, so `5%2` turns
// into `5%252`.
test.each([
  ['ann+x@b.org', 'ann%2Bx@b.org'],
  ['Tom & Ann #1', 'Tom %26 Ann %231'],
  ['100%, 5%2', '100%25, 5%252'],
  ['1,2', '1,2'],
  ['>2026-01-01T00%3A00', '>2026-01-01T00%3A00'],
])('encodes only what is necessary in the filter %j', (value, encoded) => {
  expect(buildParams({ filters: [['q', value]], pages: [['cursor', value]] })).toBe(
    `?filter[q]=${encoded}&page[cursor]=${encoded}`,
  );
});
