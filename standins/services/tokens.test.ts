import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startBench } from './bench.ts';

const { ask, read } = await startBench();
const credentials = {
  grant_type: 'client_credentials',
  client_id: '00000000-0000-4000-8000-000000000001',
  client_secret: '0'.repeat(64),
};
const grant = (changes = {}) =>
  ask('POST /tokens/v1/token', {
    token: null,
    body: new URLSearchParams({ ...credentials, ...changes }),
  });

test('a guest token opens the media service for as long as it lives', async () => {
  for (const [life, status] of [
    [60, 200],
    [-1, 401],
  ]) {
    await ask('PATCH /_control/data', { body: { tokens: { life_seconds: life } } });
    const { access_token: token, expires_in } = (await (await grant()).json()) as any;
    assert.equal(expires_in, life);
    assert.equal((await ask('GET /media/v1/media-items', { token })).status, status);
  }
});

for (const [name, changes, status] of [
  ['an unknown client', { client_id: 'somebody' }, 401],
  ['a wrong secret', { client_secret: '1'.repeat(64) }, 401],
  ['another kind of grant', { grant_type: 'password' }, 400],
] as const) {
  test(`${name} gets no token but a reason`, async () => {
    const answer = await grant(changes);
    assert.equal(answer.status, status);
    assert.ok(((await answer.json()) as any).error_description);
  });
}

for (const token of [null, 'nonsense', 'a.b.c']) {
  test(`reading media with the token ${token} is refused`, async () => {
    assert.equal((await ask('GET /media/v1/media-items', { token })).status, 401);
  });
}

test('feeds can be read without a token, but not with a bad one', async () => {
  assert.equal((await read('GET /feeds/api/v1/list/home', { token: null })).title, 'Grace Church');
  assert.equal((await ask('GET /feeds/api/v1/list/home', { token: 'nonsense' })).status, 401);
});
