/*
 * Tests how guest tokens are issued and which tokens the media and feed services accept. All tests
 * share the services started at the top, and with them the token settings. The first test changes
 * the lifetime there and ends with -1, so a test added after it has to set a lifetime before it
 * can use a token from `requestToken`. The default token of `send` is made in the test client and
 * doesn't depend on that setting.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from './test-client.ts';

const { send, fetchJson } = await startTestServices();
const credentials = {
  grant_type: 'client_credentials',
  client_id: '00000000-0000-4000-8000-000000000001',
  client_secret: '0'.repeat(64),
};
/**
 * `token: null` keeps `send` from adding its default guest token, and the `URLSearchParams` makes
 * it send a form, which is what the token route reads.
 */
const requestToken = (changes = {}) =>
  send('POST /tokens/v1/token', {
    token: null,
    body: new URLSearchParams({ ...credentials, ...changes }),
  });

test('the media service accepts a guest token until it expires', async () => {
  // A lifetime of -1 puts `exp` one second before `iat`, so the token has expired when it is
  // issued and the test needn't wait.
  for (const [lifeSeconds, status] of [
    [60, 200],
    [-1, 401],
  ]) {
    await send('PATCH /_control/data', { body: { tokens: { life_seconds: lifeSeconds } } });
    const { access_token: token, expires_in } = (await (await requestToken()).json()) as any;
    assert.equal(expires_in, lifeSeconds);
    assert.equal((await send('GET /media/v1/media-items', { token })).status, status);
  }
});

for (const [name, changes, status] of [
  ['an unknown client', { client_id: 'somebody' }, 401],
  ['a wrong secret', { client_secret: '1'.repeat(64) }, 401],
  ['another grant type', { grant_type: 'password' }, 400],
] as const) {
  test(`${name} gets an error message instead of a token`, async () => {
    const response = await requestToken(changes);
    assert.equal(response.status, status);
    assert.ok(((await response.json()) as any).error_description);
  });
}

// `nonsense` has no payload part. `a.b.c` has the three parts of a JWT, but its payload isn't
// JSON.
for (const token of [null, 'nonsense', 'a.b.c']) {
  test(`the media service rejects the token "${token}"`, async () => {
    assert.equal((await send('GET /media/v1/media-items', { token })).status, 401);
  });
}

test('feeds accept requests without a token, but not with an invalid one', async () => {
  assert.equal(
    (await fetchJson('GET /feeds/api/v1/list/home', { token: null })).title,
    'Grace Church',
  );
  assert.equal((await send('GET /feeds/api/v1/list/home', { token: 'nonsense' })).status, 401);
});
