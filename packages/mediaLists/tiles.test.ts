/*
 * Checks the tiles that the parsers build from small hand-made records: progress, subtitles,
 * actions, and which records are dropped. One complete item serves as the base of the plays and
 * the suggestions.
 */
import type { MediaPlay } from '~/media/MediaPlayService';

import { parseFacets, parseMediaPlays, parseMediaSuggestion } from './tiles';

const sermon = {
  id: 'sermon',
  short_code: 'psalm23',
  title: 'Green pastures',
  date: '2027-01-03T00:00:00Z',
  speaker: 'Hannah Okafor',
  scriptures: ['Ps.23.1-Ps.23.3', 'John.10.11'],
  tags: ['speaker:Hannah Okafor', 'topic:Rest: a gift', 'topic:Trust'],
};
/**
 * The cast lets a test leave out fields or the whole item, as a service may.
 */
const play = (fields: object, item: object | null = sermon) =>
  ({ ...fields, _embedded: { 'media-item': item } }) as unknown as MediaPlay;

test('plays show their progress, also without a length, and deleted items are left out', () => {
  const tiles = parseMediaPlays([
    play({ progress_ms: 1_800_000, duration_ms: 3_600_000 }),
    play({ progress_ms: 5000 }),
    play({ progress_ms: 5000, duration_ms: 1000 }, null),
    play({ progress_ms: 5000, duration_ms: 1000 }, { id: 'deleted' }),
  ]);
  // Half of 3,600,000 ms gives 50, and a missing length gives 0 instead of a division by zero. The
  // last two plays have no `short_code` to open, so they yield no tile.
  expect(tiles.map(({ percentage }) => percentage)).toEqual([50, 0]);
  expect(tiles[0]).toMatchObject({
    subtitle: 'January 3, 2027 • Hannah Okafor • Psalm 23:1–3, John 10:11',
    action: { handler: 'nativeShell', moduleCommand: { route: '/media/d/psalm23' } },
  });
});

test('suggestions name their topics', () => {
  // The second suggestion has no item and must disappear.
  const suggestions = [{ _embedded: { 'media-item': sermon } }, { _embedded: {} }];
  expect(parseMediaSuggestion(suggestions).map(({ subtitle }) => subtitle)).toEqual([
    'Rest: a gift, Trust',
  ]);
});

test('a speaker opens the search with their name', () => {
  const facets = { tags: [{ value: 'speaker:Hannah Okafor' }] };
  const [tile] = parseFacets({ body: { _embedded: { facets } } }, 'speaker');
  const data = { type: 'speaker', title: 'Hannah Okafor', value: 'Hannah Okafor' };
  expect(tile.action?.moduleCommand).toEqual({ name: 'navigate_result', data });
});
