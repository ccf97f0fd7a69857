import assert from 'node:assert/strict';
import { test } from 'node:test';

import { guestToken, startBench } from './bench.ts';
import { makeToken } from './token.ts';

const { ask, read } = await startBench();
const address = '/zedoz-proxy/v1/assignments';
const tokenOf = (sub: string) => makeToken({ sub, apps: {}, orgs: {} }, 60);

test('volunteers see when they serve, and households together', async () => {
  const token = tokenOf('sofia-reyes');
  const { count, _embedded } = await read(`GET ${address}?include=zedoz-event,profile`, { token });
  assert.equal(count, 2);
  const [own, sons] = _embedded.assignments;
  assert.equal(own._embedded['zedoz-event'].title, 'Sunday service');
  assert.ok(Date.parse(own._embedded['zedoz-event'].start_at) > Date.now());
  assert.equal(sons._embedded.profile._embedded['end-user'].id, 'daniel-reyes');
  assert.equal((await ask(`GET ${address}`, { token: guestToken })).status, 403);
});

test('an answer stays, and nobody answers for others', async () => {
  const token = tokenOf('marcus-bell');
  const answer = (id: string, confirmation_status: string) =>
    ask(`PATCH ${address}/${id}/response`, { token, body: { confirmation_status } });
  assert.equal((await answer('marcus-youth', 'confirmed')).status, 200);
  assert.equal((await answer('marcus-youth', 'maybe')).status, 422);
  assert.equal((await answer('sofia-nursery', 'confirmed')).status, 404);
  const { _embedded } = await read(`GET ${address}`, { token });
  assert.deepEqual(
    _embedded.assignments.map((assignment: any) => assignment.confirmation_status),
    ['unknown', 'unknown', 'confirmed'],
  );
});
