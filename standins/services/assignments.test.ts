/*
 * Tests which assignments a volunteer sees and may answer, using tokens for users from the
 * fixtures. The second test depends on its order, because each answer changes the state that the
 * final list shows.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { guestToken, startTestServices } from './test-client.ts';
import { makeToken } from './token.ts';

const { send, fetchJson } = await startTestServices();
const address = '/zedoz-proxy/v1/assignments';
const tokenOf = (userId: string) => makeToken({ sub: userId, apps: {}, orgs: {} }, 60);

test('volunteers see their own assignments and those of their household', async () => {
  const token = tokenOf('sofia-reyes');
  const { count, _embedded } = await fetchJson(`GET ${address}?include=zedoz-event,profile`, {
    token,
  });
  assert.equal(count, 2);
  const [own, son] = _embedded.assignments;
  assert.equal(own._embedded['zedoz-event'].title, 'Sunday service');
  // The event has to lie in the future whenever the test runs, so a fixed date in the fixtures
  // wouldn't do.
  assert.ok(Date.parse(own._embedded['zedoz-event'].start_at) > Date.now());
  assert.equal(son._embedded.profile._embedded['end-user'].id, 'daniel-reyes');
  // A guest's token is valid but names no user, hence 403.
  assert.equal((await send(`GET ${address}`, { token: guestToken })).status, 403);
});

test('volunteers confirm their own assignments, but not those of others', async () => {
  const token = tokenOf('marcus-bell');
  const respond = (id: string, confirmation_status: string) =>
    send(`PATCH ${address}/${id}/response`, { token, body: { confirmation_status } });
  assert.equal((await respond('marcus-youth', 'confirmed')).status, 200);
  assert.equal((await respond('marcus-youth', 'maybe')).status, 422);
  // Another person's assignment gives the same 404 as one that doesn't exist.
  assert.equal((await respond('sofia-nursery', 'confirmed')).status, 404);
  // Reads the list again to show that the first answer was stored, and that the refused `maybe`
  // didn't replace it.
  const { _embedded } = await fetchJson(`GET ${address}`, { token });
  assert.deepEqual(
    _embedded.assignments.map((assignment: any) => assignment.confirmation_status),
    ['unknown', 'unknown', 'confirmed'],
  );
});
