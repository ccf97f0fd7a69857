import assert from 'node:assert/strict';
import { test } from 'node:test';

import { guestToken, startBench, userToken } from '../bench.ts';

const { ask, read } = await startBench();
const titles = async (token = userToken) =>
  (await read('GET /feeds/api/v1/favorites?filter[type]=app', { token })).items.map(
    ({ title }: any) => title,
  );
const add = (key: string, token = userToken) =>
  ask('POST /feeds/api/v1/favorites', { token, body: { type: 'app', resource_id: key } });

test('a user adds apps, opens one and removes one', async () => {
  assert.deepEqual(
    [(await add('NORTH1')).status, (await add('SOUTH1')).status, (await add('NORTH1')).status],
    [201, 201, 200],
  );
  const { tovid } = (await (await add('NORTH1')).json()) as any;

  const last_accessed_at = new Date(Date.now() + 1_000).toISOString();
  await ask(`PATCH /feeds/api/v1/favorites/${tovid}`, {
    token: userToken,
    body: { type: 'app', last_accessed_at },
  });
  assert.deepEqual(await titles(), ['North Campus', 'South Campus']);

  assert.equal(
    (await ask(`DELETE /feeds/api/v1/favorites/${tovid}`, { token: userToken })).status,
    204,
  );
  assert.deepEqual(await titles(), ['South Campus']);
});

test('a guest has no favorites and can keep none', async () => {
  assert.deepEqual(await titles(guestToken), []);
  assert.equal((await add('NORTH1', guestToken)).status, 403);
});
