/*
 * Checks the play history over HTTP: its order, the choice between ids and full media items, and
 * how plays are created and updated. The last group checks how a broadcast gets its status. All
 * tests share one service and its data, so the two play tests use different users to stay
 * independent.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from './test-client.ts';

const { send, fetchJson } = await startTestServices();
const address = '/media-personalization/v1/media-plays';

test('lists the latest plays first, with full media items only if "include" names them', async () => {
  const query = 'filter[end-user.id]=evelyn-hart&filter[app_key]=CHURCH&sort=-updated_at';
  // Page 0 is deliberate: this route treats it as page 1.
  const { count, _embedded } = await fetchJson(
    `GET ${address}?${query}&page[number]=0&page[size]=2&include=media-item`,
  );
  const items = _embedded['media-plays'].map((play: any) => play._embedded['media-item']);
  assert.equal(count, 2);
  assert.deepEqual(
    items.map(({ title }: any) => title),
    ['A Table Prepared', 'I Lift My Eyes'],
  );
  // The item brings its images along, although `include` names only the item.
  assert.ok(items[0]._embedded.images[0]._links.related.href);

  const single = await fetchJson(`GET ${address}?${query}&filter[media-item.id]=the-valley`);
  const [{ _embedded: embedded }] = single._embedded['media-plays'];
  assert.deepEqual(embedded, {
    'end-user': { id: 'evelyn-hart' },
    'media-item': { id: 'the-valley' },
  });
});

test('a play can be created and updated', async () => {
  const _embedded = { 'end-user': { id: 'sofia-reyes' }, 'media-item': { id: 'tabitha' } };
  const body = { app_key: 'CHURCH', progress_ms: 1, duration_ms: 9, play_count: 1, _embedded };
  const created = await send(`POST ${address}`, { body });
  assert.equal(created.status, 201);
  const { id } = (await created.json()) as any;

  // Fields that aren't sent keep their values, so `play_count` is still 1 below.
  await send(`PATCH ${address}/${id}`, { body: { progress_ms: 5, _embedded } });
  const found = await fetchJson(`GET ${address}?filter[end-user.id]=sofia-reyes`);
  // Takes the first play of this user, so no other play of theirs may come before it.
  const [play] = found._embedded['media-plays'];
  assert.deepEqual([play.id, play.progress_ms, play.play_count], [id, 5, 1]);
  // Without `_embedded` there is no user id, and the request fails before a play is stored.
  assert.equal((await send(`POST ${address}`, { body: { app_key: 'CHURCH' } })).status, 400);
});

/**
 * The first three rows leave the status to the clock. In the last one the record names a status,
 * which takes precedence over the times.
 */
const streams: [status: string, broadcast: object][] = [
  ['scheduled', { start_at: 'now+1h', end_at: 'now+2h' }],
  ['live', { start_at: 'now-1h', end_at: 'now+1h' }],
  ['ended', { start_at: 'now-2h', end_at: 'now-1h' }],
  ['never-happened', { status: 'never-happened' }],
];
for (const [status, broadcast] of streams) {
  test(`a broadcast with ${JSON.stringify(broadcast)} has the status "${status}"`, async () => {
    const body = { broadcasts: [{ id: 'evening-prayer', ...broadcast }] };
    await send('PATCH /_control/data', { body });
    assert.equal((await fetchJson('GET /live/v1/broadcasts/evening-prayer')).status, status);
  });
}
