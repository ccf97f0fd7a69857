/*
 * Tests helpers for media results: subtitles that name the matching passages, the number of pages,
 * and the reading of facets as tags.
 */
import { getPageCount } from '~/listItems/getPageCount';
import { parseTagData } from '~/listItems/parseTagData';

import { buildMediaItemSubtitles } from './buildMediaItemSubtitle';

test.each([
  ['Psalms', 'Psalm 23:1–6, 42 • Hannah'],
  ['John', 'John 3:16 • Hannah'],
  ['1 John', '1 John 4:7 • Hannah'],
  ['Jude', 'Hannah'],
])('a sermon about %s shows its passages: %s', (book, subtitle) => {
  // Both passages in Psalms are joined under one book name, though others stand between them. John
  // must not match 1 John, and a book without passages leaves the subtitle as it was.
  const scriptures = 'Psalm 23:1–6, 1 John 4:7, John 3:16, Psalm 42';
  expect(buildMediaItemSubtitles([{ scriptures, subtitle: 'Hannah' }], book)).toEqual([
    { scriptures, subtitle },
  ]);
});

test.each([
  ['Psalm 23', '23:1–6'],
  ['Psalm 42', '42, 41:3–42:2'],
  ['Psalm 4', ''],
])('a sermon about %s shows only the passages in it: %s', (chapter, passages) => {
  // A range across chapters counts for Psalm 42, in which it ends. Psalm 4 must match neither 42
  // nor 41, whose numbers begin with the same digit.
  const scriptures = 'Psalm 23:1–6, Psalm 42, Psalm 41:3–42:2, Psalm 1–3';
  const [{ subtitle }] = buildMediaItemSubtitles([{ scriptures }], chapter);
  expect(subtitle).toBe(passages && `Psalm ${passages}`);
});

// A page holds 15 results, so the 16th starts a second one. No results, or an unknown total, still
// make one page.
test.each([
  [undefined, 1],
  [0, 1],
  [15, 1],
  [16, 2],
])('%s results have %s pages', (total, pages) => expect(getPageCount(total)).toBe(pages));

test('facets keep colons in their names, and books get their full names', () => {
  // Only the first colon separates type and name. "Nonsense" is no known book and keeps its value
  // as its title.
  const facets = {
    tags: [{ value: 'topic:Rest: a gift', count: 2 }],
    books: [{ value: 'Ps' }, { value: 'Nonsense' }],
  };
  const response = { body: { _embedded: { facets } } };
  expect(parseTagData(response, 'topic')).toEqual([
    { type: 'topic', count: 2, title: 'Rest: a gift', value: 'Rest: a gift' },
  ]);
  expect(parseTagData(response, 'scripture')).toMatchObject([
    { title: 'Psalms', value: 'Ps' },
    { title: 'Nonsense', value: 'Nonsense' },
  ]);
  expect(parseTagData({}, 'speaker')).toEqual([]);
});
