/*
 * Searches the groups domain over HTTP and checks which filters let a group through and what a hit
 * carries. Both tests go through `find`, which merges its filter into defaults for the app CHURCH
 * and returns the names next to the raw lists. Nothing here changes data, so the tests can share
 * one server.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from '../test-client.ts';

const { fetchJson } = await startTestServices();

async function find(filter: object, q = 'matchall') {
  // The spread comes last, so a test's own `group_type` replaces the empty default, which counts
  // as no filter.
  const fq = JSON.stringify({ app_key: 'CHURCH', group_type: '', ...filter });
  const query = new URLSearchParams({ d: 'groups', q, fq, size: '100' });
  const { total, _embedded } = await fetchJson(`GET /search/v1/hits?${query}`);
  // The response has no `groups` list when the page is empty, hence the fallback.
  return { total, names: (_embedded.groups ?? []).map(({ name }: any) => name), ..._embedded };
}

const evening = [{ range_start: '1700', range_end: '2359' }];

test('finds public groups by type, town, day, time and frequency', async () => {
  assert.ok((await find({})).total > 30);
  assert.deepEqual((await find({}, 'soup*')).names, ['Tuesday Soup']);
  assert.deepEqual((await find({ group_type: 'Music' })).names, ['Songs, Badly']);
  const { names } = await find({
    group_type: ['small_group', 'community'],
    location: [{ city: 'Boulder', state: 'CO' }],
    frequency: 'weekly',
    day_of_week: ['TU', 'TH'],
    time_of_day: evening,
  });
  assert.ok(names.includes('Young Families') && names.includes('Tuesday Soup'));
  assert.ok(!names.includes('New Parents'));
});

test('a hit tells when the group meets, and the group has no members for a guest', async () => {
  const { hits, groups } = await find({}, 'soup*');
  assert.equal(hits[0].fields.day_of_week, 'TU');
  assert.deepEqual(Object.keys(groups[0]._embedded).includes('group-members'), false);
});
