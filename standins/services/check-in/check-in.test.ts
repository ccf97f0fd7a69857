/*
 * Checks what a kiosk can do with check-ins, people, households and sessions, through requests to
 * services that are started once for all tests here. Each test begins by setting up a kiosk with a
 * short code, and most then send its access token to compare what different callers get or to
 * change data. Steps within a test build on what earlier ones have stored, so their order matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { guestToken, startTestServices } from '../test-client.ts';
import { makeToken } from '../token.ts';

const { send, fetchJson } = await startTestServices();

/**
 * Gives the whole response, so that a test can check the status of a refusal. The helper below it
 * reads only the body, and does not check that the setup went well.
 */
const verify = (body: object) => send('POST /check-in/v1/setup-codes/verify', { body });
const setUp = async (app_key: string, short_code: string) =>
  (await verify({ app_key, short_code })).json();

const namesOf = (body: any, list: string) =>
  body._embedded[list].map((item: any) => item.title ?? item.first_name);

test('a kiosk is set up with a typed or a scanned code, but not with that of another church', async () => {
  const typed = await setUp('CHURCH', '482615');
  assert.ok(Date.parse(typed.access_token_expires_at) > Date.now() + 3_600_000);
  const scanned = { org_key: 'grace', long_code: 'grace-7c1f0d52-setup' };
  assert.equal((await verify(scanned)).status, 200);
  // The short code is the one that worked above, so only the app key can cause the 404.
  assert.equal((await verify({ app_key: 'HARBOR', short_code: '482615' })).status, 404);
});

test('a refresh token works once, and a deleted kiosk gets no more tokens', async () => {
  const { device_id, refresh_token } = await setUp('CHURCH', '482615');
  const renew = (token: string) =>
    send('POST /check-in/v1/token', { body: { device_id, refresh_token: token } });
  const renewed = await renew(refresh_token);
  assert.equal(renewed.status, 200);
  assert.equal((await renew(refresh_token)).status, 401);
  await send('PATCH /_control/data', { body: { 'kiosk-devices': [] } });
  // The token from the renewal has not been used, so the 404 comes from the missing kiosk and not
  // from a spent token, which gives 401.
  assert.equal((await renew((await renewed.json()).refresh_token)).status, 404);
});

test('a kiosk reads its whole church, a member only their household, a guest nobody', async () => {
  const { access_token: kiosk } = await setUp('CHURCH', '482615');
  const { access_token: harbor } = await setUp('HARBOR', '159263');
  const member = makeToken({ sub: 'evelyn-hart', apps: {}, orgs: {} }, 60);
  const byPhone = `GET /people/v1/profiles?${new URLSearchParams({
    'filter[phone|phone]': '7205550188|17205550188',
  })}`;
  const find = async (token: string) => namesOf(await fetchJson(byPhone, { token }), 'profiles');
  // A kiosk or a member who may not see the family gets an empty list, while a guest is refused
  // outright.
  assert.deepEqual(await find(kiosk), ['Chidi', 'Adaeze']);
  assert.deepEqual(await find(harbor), []);
  assert.deepEqual(await find(member), []);
  assert.equal((await send(byPhone, { token: guestToken })).status, 403);

  const address = 'GET /people/v1/households/bell?include=members,guest-profiles';
  const { _embedded } = await fetchJson(address, { token: kiosk });
  assert.equal(_embedded.members.length, 4);
  assert.equal(_embedded['guest-profiles'][0]._embedded['end-user'].id, 'leo-reyes');
  // A household that the member may not see answers like one that does not exist.
  assert.equal((await send(address, { token: member })).status, 404);
});

test('one event is open, at the north campus two, and sessions count who is checked in', async () => {
  // Cuts the milliseconds: 10:00:00.123Z becomes 10:00:00Z.
  const now = new Date().toISOString().replace(/\.\d+Z$/, 'Z');
  const open = async (appKey: string, token: string) => {
    // Asks for the sessions whose check-in has started before now and ends after it, which are the
    // ones open at this moment.
    const query = new URLSearchParams({
      'filter[app_key]': appKey,
      'filter[event.check_in_enabled]': 'true',
      'filter[check_in_start_at]': `<${now}`,
      'filter[check_in_end_at]': `>${now}`,
      include: 'event',
      'fields[session_check_in]': 'active_check_in_count,total_check_in_count',
    });
    const { _embedded } = await fetchJson(`GET /events/v2/sessions?${query}`, { token });
    return _embedded.sessions;
  };
  const eventsOf = (sessions: any[]) => [
    ...new Set(sessions.map(({ _embedded }) => _embedded.event.title)),
  ];
  const church = await open('CHURCH', (await setUp('CHURCH', '482615')).access_token);
  assert.deepEqual(eventsOf(church), ['Sunday Gathering']);
  assert.equal(church.find(({ id }: any) => id === 'nursery').active_check_in_count, 2);
  const north = await open('NORTH1', (await setUp('NORTH1', '773104')).access_token);
  assert.equal(eventsOf(north).length, 2);
});

test('a kiosk adds people, households and guests, and nobody twice', async () => {
  const { access_token: token } = await setUp('CHURCH', '482615');
  const create = (resource: string, body: object) =>
    send(`POST /people/v1/${resource}`, { token, body });
  const nina = { first_name: 'Nina', last_name: 'Osei', email: 'nina@people.example' };
  // a child has this address already
  const taken = { ...nina, email: 'DANIEL@people.example' };
  // Capitals make no difference to an email address that is taken.
  assert.equal((await create('profiles', taken)).status, 409);
  // Here the address is new, so the phone number alone causes the refusal.
  assert.equal((await create('profiles', { ...nina, phone: '3035550142' })).status, 409);

  // The same address is accepted now, so the refused request above has not used it up.
  const { id } = await (await create('profiles', { ...nina, phone: '3035550177' })).json();
  const members = [{ id, household_role: 'parent' }];
  const added = await create('households', { name: 'Osei', _embedded: { members } });
  const household = await added.json();
  const guest = { id: 'profile-theo-hart' };
  const link = { type: 'guest', _embedded: { household: { id: household.id }, profile: guest } };
  const { id: linkId } = await (await create('household-relationships', link)).json();

  const address = `GET /people/v1/households/${household.id}?include=members,guest-profiles`;
  const read = async () => (await fetchJson(address, { token }))._embedded;
  const before = await read();
  assert.deepEqual(
    [before.members[0].household_role, before['guest-profiles'][0].id],
    ['parent', guest.id],
  );

  // A guest leaves by the deletion of the relationship, a member by a change of their own profile,
  // so the two lists are emptied in different ways.
  await send(`DELETE /people/v1/household-relationships/${linkId}`, { token });
  const body = { household_role: null, _embedded: { household: null } };
  await send(`PATCH /people/v1/profiles/${id}`, { token, body });
  const after = await read();
  assert.deepEqual([after.members, after['guest-profiles']], [[], []]);
});

test('a family gets one code, and nobody of it is checked in if a session is full', async () => {
  const { access_token: token } = await setUp('CHURCH', '482615');
  const checkIn = async (sessions: Record<string, string>, override = false) => {
    const body = Object.entries(sessions).map(([id, session]) => ({
      action_type: 'check-in',
      override,
      _embedded: { 'end-user': { id }, session: { id: session }, event: { id: 'sunday-morning' } },
    }));
    const response = await send('POST /check-in/v1/check-ins-multiple', { token, body });
    return { status: response.status, body: await response.json() };
  };
  const family = { 'theo-hart': 'explorers', 'junie-hart': 'nursery' };
  const refused = await checkIn(family);
  assert.equal(refused.status, 400);
  // Only the nursery is full, but the whole family is refused, and the error names just that
  // session.
  assert.deepEqual(
    refused.body.errors.map(({ code, source }: any) => [code, source.pointer]),
    [['session_full', 'nursery']],
  );
  const { status, body } = await checkIn(family, true);
  assert.equal(status, 201);
  assert.equal(new Set(body.map(({ label_code }: any) => label_code)).size, 1);
  const address = 'GET /check-in/v1/check-ins?filter[end-user.id]=theo-hart&sort=-created_at';
  const [latest] = (await fetchJson(address, { token }))._embedded['check-ins'];
  // The newest comes first, so the check-in that was just made is on top. It equals the first of
  // the body because the answer keeps the order of the request, where theo-hart leads.
  assert.equal(latest.id, body[0].id);
});
