/*
 * Tests which apps a media search covers: the joined keys for a command that names no app, and the
 * options that people can choose from.
 */
import type { FavoriteApp } from '~/app/FavoriteAppsContext';

import { getDefaultAppFilterValue, initAppFilterOptions } from './appFilter';

const own = {
  appKey: 'NORTH1',
  title: 'North',
  features: [{ name: 'search:media', enabled: true }],
};
const favorite = (appkey: string, is_media_search_enabled = true) =>
  ({ appkey, title: appkey, is_media_search_enabled }) as FavoriteApp;

/**
 * Writes each option as "id: value searchable", which leaves out the labels, as they depend on
 * translations.
 */
const optionsOf = (...favorites: FavoriteApp[]) =>
  initAppFilterOptions(own, undefined, favorites).map(
    ({ id, value, searchable }) => `${id}: ${value} ${searchable}`,
  );

// The current app comes last and only once, even if it is a favourite. Keys are compared whole, so
// SOUTH stays beside SOUTH1, and a missing key adds nothing.
test.each([
  [['NORTH1', 'SOUTH1'], 'WEST', 'NORTH1,SOUTH1,WEST'],
  [['NORTH1', 'SOUTH1'], 'SOUTH1', 'NORTH1,SOUTH1'],
  [['SOUTH1'], 'SOUTH', 'SOUTH1,SOUTH'],
  [[], 'WEST', 'WEST'],
  [[], undefined, ''],
])('with the favourites %j, a command in the app %s searches %s', (favorites, appKey, value) =>
  expect(
    getDefaultAppFilterValue(
      favorites.map(key => favorite(key)),
      appKey,
    ),
  ).toBe(value),
);

test('people search the app itself, all favourites at once, or one of them', () => {
  expect(optionsOf()).toEqual(['NORTH1: NORTH1 true']);
  // The current app as sole favourite adds no choice, so "all" is left out too.
  expect(optionsOf(favorite('NORTH1'))).toEqual(['NORTH1: NORTH1 true']);
  expect(optionsOf(favorite('SOUTH1', false), favorite('NORTH1'))).toEqual([
    'NORTH1: NORTH1 true',
    'all: SOUTH1,NORTH1 false',
    'SOUTH1: SOUTH1 false',
  ]);
});
