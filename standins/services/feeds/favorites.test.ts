/*
 * Sends requests to running test services to check how favourites are added, sorted, opened and
 * removed, and what a guest gets. The steps of the first test build on each other, as they change
 * the same user's list.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { guestToken, startTestServices, userToken } from '../test-client.ts';

const { send, fetchJson } = await startTestServices();
const titles = async (token = userToken) =>
  (await fetchJson('GET /feeds/api/v1/favorites?filter[type]=app', { token })).items.map(
    ({ title }: any) => title,
  );
const add = (key: string, token = userToken) =>
  send('POST /feeds/api/v1/favorites', { token, body: { type: 'app', resource_id: key } });

test('a user adds favourite apps, opens one and removes one', async () => {
  // The requests run one after the other, so the second NORTH1 finds the first and gets 200.
  assert.deepEqual(
    [(await add('NORTH1')).status, (await add('SOUTH1')).status, (await add('NORTH1')).status],
    [201, 201, 200],
  );
  const { tovid } = (await (await add('NORTH1')).json()) as any;

  // SOUTH1 was added after NORTH1, so a time one second ahead is needed to put NORTH1 first.
  const last_accessed_at = new Date(Date.now() + 1_000).toISOString();
  await send(`PATCH /feeds/api/v1/favorites/${tovid}`, {
    token: userToken,
    body: { type: 'app', last_accessed_at },
  });
  assert.deepEqual(await titles(), ['North Campus', 'South Campus']);

  assert.equal(
    (await send(`DELETE /feeds/api/v1/favorites/${tovid}`, { token: userToken })).status,
    204,
  );
  assert.deepEqual(await titles(), ['South Campus']);
});

test('a guest has no favourites and can’t add any', async () => {
  assert.deepEqual(await titles(guestToken), []);
  assert.equal((await add('NORTH1', guestToken)).status, 403);
});
