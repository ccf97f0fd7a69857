/*
 * Queries the services that `startTestServices` starts and compares their answers with known
 * fixture records. The tests share this one set of services and its data. Two of them change
 * records through `PATCH /_control/data`, and nothing here restores them, so the order matters:
 * the searches and the `include` test read `tabitha` before a later test makes it a draft.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from './test-client.ts';
import { makeToken } from './token.ts';

const { send, fetchJson } = await startTestServices();
/**
 * At 10:00 this is 11:00. The live stream search then matches a stream from 10:45 to 12:00, but
 * not one that ended at 9:50, as that isn't after `now`.
 */
const soon = new Date(Date.now() + 3_600_000).toISOString();
const now = new Date().toISOString();

/**
 * Keeps the order of the response, so the comparisons below check the sorting too.
 */
async function find(query: string): Promise<string[]> {
  const { _embedded } = await fetchJson(`GET /media/v1/media-items?${query}`);
  return _embedded['media-items'].map(({ id }: any) => id);
}

/**
 * The ids are in the expected order: the row with `sort=title` names `tabitha` first in its query,
 * but expects `barnabas` first.
 */
const searches: [name: string, query: string, ids: string[]][] = [
  [
    'the two newest items of a series, except one',
    'filter[media_series]=still-waters&filter[id]=!a-table-prepared&sort=-date&page[size]=2',
    ['the-valley', 'right-paths'],
  ],
  ['an item by its short code', 'filter[short_code]=manna16', ['enough-for-today']],
  ['an item by a part of its title', 'filter[title]=*FOR TODAY*', ['enough-for-today']],
  ['several ids', 'filter[id]=tabitha,barnabas&sort=title', ['barnabas', 'tabitha']],
  [
    'live streams that run or start within an hour',
    `filter[broadcast.start_at]=<${soon}&filter[broadcast.end_at]=>${now}`,
    ['sunday-gathering'],
  ],
  [
    'the latest item without a live stream',
    'filter[app_key]=CHURCH&filter[broadcast.status|broadcast.status]=null|on-demand&sort=-date,title&page[size]=1',
    ['a-table-prepared'],
  ],
  ['nothing for an unknown app', 'filter[app_key]=NOBODY', []],
];
for (const [name, query, ids] of searches) {
  test(`finds ${name}`, async () => assert.deepEqual(await find(query), ids));
}

test('an item embeds exactly the resources that "include" names', async () => {
  const item = await fetchJson(
    'GET /media/v1/media-items/tabitha?include=audio,video.playlists,broadcast',
  );
  // `broadcast` is requested too, but a part without a value doesn't appear among the keys.
  assert.deepEqual(Object.keys(item._embedded), ['audio', 'video']);
  // Naming `audio` alone must not bring along its `audio-outputs`; deeper resources need a path
  // such as `video.playlists`.
  assert.equal(item._embedded.audio._embedded, undefined);
  assert.deepEqual(Object.keys(item._embedded.video._embedded), ['playlists']);
});

test('the tagging count of a speaker contains only published media', async () => {
  const count = async () => {
    const address =
      'GET /tags/v1/tags?filter[app_key]=CHURCH&filter[type]=speaker&filter[title]=Priya Nair&include=image';
    const [tag] = (await fetchJson(address))._embedded.tags;
    assert.ok(tag._embedded['square-image']._links.related.href);
    return tag.tagging_count;
  };
  const before = await count();
  await send('PATCH /_control/data', {
    body: { 'media-items': [{ id: 'tabitha', status: 'draft' }] },
  });
  // Compares with the earlier count, so that the test needn't know how many items the speaker has.
  // It does need `tabitha` to be published at first, and to be one of theirs.
  assert.equal(await count(), before - 1);
});

test('an item needs only a title, and can override its embedded resources', async () => {
  const item = {
    id: 'bare',
    app_key: 'CHURCH',
    status: 'published',
    title: 'Bare',
    _embedded: { images: [] },
  };
  await send('PATCH /_control/data', { body: { 'media-items': [item] } });
  const found = await fetchJson('GET /media/v1/media-items/bare?include=images,audio');
  // The empty `images` replaces the three generated ones, because `mediaItemResource` spreads the
  // fixture's `_embedded` last.
  assert.deepEqual([found.title, found.speaker, found._embedded.images], ['Bare', undefined, []]);
  for (const path of [
    '/feeds/api/v1/media-detail/bare',
    '/search/v1/hits?q=bare&fq={"app_keys":"CHURCH"}',
  ]) {
    assert.equal((await send(`GET ${path}`)).status, 200);
  }
});

test('a list has its total only if the request asks for it', async () => {
  const address = 'GET /media/v1/media-items?filter[media_series]=a-psalm-a-day';
  assert.equal((await fetchJson(address)).total, undefined);
  const counted = await fetchJson(address, { headers: { 'collection-total': 'include' } });
  // `count` is the size of this page, `total` that of the whole series.
  assert.deepEqual([counted.count, counted.total], [20, 43]);
});

test('only members find the series for members', async () => {
  const address = 'GET /media/v1/media-series?filter[short_code]=members';
  // Roles belong to an app: `member` counts only under the key of the app that owns the series.
  const member = { sub: 'evelyn-hart', apps: { CHURCH: { roles: ['member'] } }, orgs: {} };
  assert.equal((await send(address)).status, 403);
  assert.equal((await send(address, { token: makeToken(member, 60) })).status, 200);
});
