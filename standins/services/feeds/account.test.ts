/*
 * Tests the account routes over HTTP, from saving a value to its effect on the account and the
 * chats. The services start once for the file, so the tests share data and depend on their order:
 * the last one deletes a person whose phone number and e-mail address the earlier ones need as
 * already taken.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from '../test-client.ts';
import { makeToken } from '../token.ts';

const { origin, send, fetchJson } = await startTestServices();
/**
 * Makes a token directly, without a sign-in. It names no session, so the account block falls back
 * to the platform's provider.
 */
const tokenOf = (userId: string) => makeToken({ sub: userId, apps: {}, orgs: {} }, 60);

/** The account of a person, as the app gets it. */
const accountOf = async (person: string, app = 'CHURCH') => {
  const token = tokenOf(person);
  const { blocks } = await fetchJson(`GET /feeds/api/v1/profile/${app}/user`, { token });
  return blocks[0].props;
};

const save = (person: string, tovid: string, value: unknown) =>
  send('PUT /feeds/api/v1/profile/CHURCH/user', {
    token: tokenOf(person),
    body: { settings: [{ tovid: `app_user_${tovid}`, value }] },
  });

test('a user adds a phone number from the prompt and confirms it with a code', async () => {
  await send('PATCH /_control/data', { body: { prompts: [{ name: 'add_phone' }] } });
  const { prompts } = await fetchJson('GET /feeds/api/v1/prompts/CHURCH');
  const { update_phone_url, verify_code_url } = prompts[0].metadata;
  const token = tokenOf('daniel-reyes');
  const sendTo = (method: string, url: string, body: object) =>
    send(`${method} ${url.slice(origin.length)}`, { token, body });
  // Hides the outer `save`, because the request goes to the URL from the prompt and its value is
  // an object with a country.
  const save = (significant: string) => {
    const value = { significant, country: { region_code: 'US', calling_code: '+1' } };
    const settings = [{ feature: 'app_user', tovid: 'app_user_phone', type: 'string', value }];
    return sendTo('PUT', update_phone_url, { profileID: 'profile-daniel-reyes', settings });
  };
  const verify = (code: string, significant = '3035550188') => {
    const phone = { significant, country: { region_code: 'US', calling_code: '+1' } };
    return sendTo('POST', verify_code_url, { code, phone });
  };

  assert.equal((await save('12')).status, 400);
  assert.equal((await save('3035550142')).status, 409, "Evelyn's number");
  const saved = await save('3035550188');
  assert.deepEqual([saved.status, saved.headers.get('prompt-phone-otp')], [200, 'true']);
  // The awaits run from left to right, so this also shows that a wrong code doesn't use up the
  // right one.
  assert.deepEqual([(await verify('000000')).status, (await verify('123456')).status], [401, 200]);

  // With a single attempt, the first wrong code already gives 429 instead of 401. The change is
  // merged, so the code itself stays the same.
  await send('PATCH /_control/data', { body: { 'sign-in': { attempts: 1 } } });
  await save('3035550189');
  assert.equal((await verify('000000', '3035550189')).status, 429);
  // Needed because the data is shared: the next test also begins with a wrong code.
  await send('PATCH /_control/data', { body: { 'sign-in': { attempts: 5 } } });
});

test('a new e-mail address counts once its code is confirmed', async () => {
  // Returns the error from the body, so undefined means success. `email` is the address the
  // account still has, not the new one.
  const confirm = async (code: string) => {
    const address = '/feeds/api/v1/profile/CHURCH/email-account-verification-code';
    const body = { code, email: 'marcus@people.example' };
    const answer = await send(`PUT ${address}`, { token: tokenOf('marcus-bell'), body });
    return ((await answer.json()) as any).error;
  };
  // The address belongs to somebody else, but that is reported only after the right code; a wrong
  // code gives the plain code error.
  await save('marcus-bell', 'email', 'evelyn@people.example');
  assert.equal(await confirm('000000'), 'verification_code_invalid');
  assert.equal(await confirm('123456'), 'email_already_exists');
  await save('marcus-bell', 'email', 'bell@people.example');
  assert.equal((await accountOf('marcus-bell')).email, 'marcus@people.example');
  assert.equal(await confirm('123456'), undefined);
  assert.equal((await accountOf('marcus-bell')).email, 'bell@people.example');
});

test('the chats know a new name, and other devices a deleted account', async () => {
  const members = async () => {
    const url =
      'GET /chat/v1/channel-members?filter[channel_id]=sendbird_group_channel_young-families';
    return JSON.stringify(await fetchJson(url, { token: tokenOf('priya-nair') }));
  };
  assert.equal((await save('evelyn-hart', 'first_name', 'Evie 🌻')).status, 422);
  await save('evelyn-hart', 'first_name', 'Evie');
  assert.match(await members(), /Evie Hart/);

  await send('POST /feeds/api/v1/CHURCH/delete-account', { token: tokenOf('evelyn-hart') });
  assert.doesNotMatch(await members(), /Evie Hart/);
  // The token still works after the deletion. The exact comparison also fails if any personal
  // field is left in the block.
  assert.deepEqual(await accountOf('evelyn-hart'), { accountDeleted: true });
});
