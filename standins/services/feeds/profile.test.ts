/*
 * Checks the sign-in methods that apps and organisations offer, and the profile data of a
 * signed-in person and a guest. The requests go to running test services. The expected names and
 * their order come from the fixtures, so changes there can break these tests.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { guestToken, startTestServices } from '../test-client.ts';
import { makeToken } from '../token.ts';

const { origin, send, fetchJson } = await startTestServices();
/**
 * Makes a token for a chosen person, with no entries for apps or organisations.
 */
const tokenOf = (userId: string) => makeToken({ sub: userId, apps: {}, orgs: {} }, 60);

for (const [query, names] of [
  ['app_key=NORTH1', ['email', 'phone']],
  ['org_key=harbor', ['email', 'phone', 'Google', 'Harbor Members']],
  ['app_key=ORCHARD', ['phone']],
] as const) {
  test(`the sign-in methods for ${query} are ${names.join(', ')}`, async () => {
    const providers = await fetchJson(`GET /feeds/api/v1/auth-providers?${query}`);
    // The route also lists providers that are not enabled for login, so they are left out before
    // the names are compared.
    const enabled = providers.filter(({ enable_login }: any) => enable_login);
    assert.deepEqual(
      enabled.map(({ title }: any) => title),
      names,
    );
    // Covers the disabled providers too.
    for (const { authproviderid, token_url } of providers)
      assert.ok(token_url.endsWith(`/auth-providers/${authproviderid}/token`));
  });
}

test("a church with its own accounts provides the header of people's profiles", async () => {
  const token = tokenOf('marcus-bell');
  const { customProfileHeaderUrl } = await fetchJson('GET /feeds/api/v1/profile/HARBOR/user-info', {
    token,
  });
  // The header has to come from a different host than the test services.
  assert.notEqual(new URL(customProfileHeaderUrl).host, new URL(origin).host);
  // Takes the fourth provider by its position, so the order in the fixtures matters.
  const [, , , members] = await fetchJson('GET /feeds/api/v1/auth-providers?app_key=HARBOR');
  assert.deepEqual(members.content_domain, [new URL(customProfileHeaderUrl).host]);

  const headers = { authorization: `Bearer ${token}` };
  const header = (await (await fetch(customProfileHeaderUrl, { headers })).json()) as any;
  assert.equal(header.title, 'Marcus Bell, member');
});

test('a guest has no profile', async () => {
  const response = await send('GET /feeds/api/v1/profile/CHURCH/user-info', { token: guestToken });
  assert.equal(response.status, 403);
});
