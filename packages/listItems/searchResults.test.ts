/*
 * Feeds a search response with hits of several types through extraction and conversion. Hits refer
 * to resources embedded elsewhere in the body, and the expected results show which are matched,
 * which are dropped and in what order.
 */
import { extractSearchResults, parseSearchResults } from './searchResults';

const group = { frequency: 'weekly', day_of_week: 'TU' };
const app = { type: 'app', id: 'NORTH1', fields: { app_key: 'NORTH1', title: 'North Campus' } };

/**
 * `lost` has no embedded resource and `untyped` has no type, so neither appears in the results.
 * The speakers are listed as Ben, Ann, but only Ann has a hit. The app has no embedded resource
 * either, yet its hit is returned itself.
 */
const response = {
  body: {
    _embedded: {
      hits: [
        { type: 'tag:speaker', id: 'ann' },
        { type: 'media-item', id: 'lost' },
        { type: 'group', id: '7', fields: group },
        { id: 'untyped' },
        app,
        { type: 'media-series', id: 'psalms' },
      ],
      speakers: [
        { id: 'ben', type: 'speaker', title: 'Ben' },
        { id: 'ann', type: 'speaker', title: 'Ann' },
      ],
      groups: [{ id: '7', name: 'Bakers' }],
      'media-series': [{ id: 'psalms', title: 'Psalms' }],
    },
  },
};

test('returns the resource of each hit, in the order of the hits', () => {
  expect(extractSearchResults(response)).toEqual([
    { id: 'ann', title: 'Ann', type: 'speaker', scheduleTitle: '' },
    { id: '7', name: 'Bakers', type: 'group', scheduleTitle: 'Weekly • Tuesday' },
    { ...app, scheduleTitle: '' },
    { id: 'psalms', title: 'Psalms', type: 'media-series', scheduleTitle: '' },
  ]);
  expect(parseSearchResults(response).map(({ title }) => title)).toEqual([
    'Ann',
    'Bakers',
    'North Campus',
    undefined,
  ]);
});

// The last case is a failed request, which has no body at all.
test.each([{}, { body: {} }, { body: { _embedded: {} } }, { ok: false, status: 0 }])(
  'returns no results for %j',
  nothing => expect(extractSearchResults(nothing)).toEqual([]),
);
