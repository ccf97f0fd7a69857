import assert from 'node:assert/strict';
import { test } from 'node:test';

import { guestToken, startTestServices } from '../test-client.ts';
import { makeToken } from '../token.ts';

const { origin, send, fetchJson } = await startTestServices();
const tokenOf = (userId: string) => makeToken({ sub: userId, apps: {}, orgs: {} }, 60);

for (const [query, names] of [
  ['app_key=NORTH1', ['email', 'phone']],
  ['org_key=harbor', ['email', 'phone', 'Google', 'Harbor Members']],
  ['app_key=ORCHARD', ['phone']],
] as const) {
  test(`the sign-in methods for ${query} are ${names.join(', ')}`, async () => {
    const providers = await fetchJson(`GET /feeds/api/v1/auth-providers?${query}`);
    const enabled = providers.filter(({ enable_login }: any) => enable_login);
    assert.deepEqual(
      enabled.map(({ title }: any) => title),
      names,
    );
    for (const { authproviderid, token_url } of providers)
      assert.ok(token_url.endsWith(`/auth-providers/${authproviderid}/token`));
  });
}

test("a church with its own accounts provides the header of people's profiles", async () => {
  const token = tokenOf('marcus-bell');
  const { customProfileHeaderUrl } = await fetchJson('GET /feeds/api/v1/profile/HARBOR/user-info', {
    token,
  });
  assert.notEqual(new URL(customProfileHeaderUrl).host, new URL(origin).host);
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

test('a user adds a phone number from the prompt and confirms it with a code', async () => {
  await send('PATCH /_control/data', { body: { prompts: [{ name: 'add_phone' }] } });
  const { prompts } = await fetchJson('GET /feeds/api/v1/prompts/CHURCH');
  const { update_phone_url, verify_code_url } = prompts[0].metadata;
  const token = tokenOf('daniel-reyes');
  const sendTo = (method: string, url: string, body: object) =>
    send(`${method} ${url.slice(origin.length)}`, { token, body });
  const save = (significant: string) => {
    const value = { significant, country: { region_code: 'US', calling_code: '+1' } };
    const settings = [{ feature: 'app_user', tovid: 'app_user_phone', type: 'string', value }];
    return sendTo('PUT', update_phone_url, { profileID: 'profile-daniel-reyes', settings });
  };
  const verify = (code: string) => {
    const phone = { significant: '3035550188', country: { region_code: 'US', calling_code: '+1' } };
    return sendTo('POST', verify_code_url, { code, phone });
  };

  assert.equal((await save('12')).status, 400);
  assert.equal((await save('3035550142')).status, 409, "Evelyn's number");
  const saved = await save('3035550188');
  assert.deepEqual([saved.status, saved.headers.get('prompt-phone-otp')], [200, 'true']);
  assert.deepEqual([(await verify('000000')).status, (await verify('123456')).status], [401, 200]);

  await send('PATCH /_control/data', { body: { 'sign-in': { attempts: 1 } } });
  await save('3035550188');
  assert.equal((await verify('000000')).status, 429);
});
