/*
 * Checks over HTTP who may join a group, who may answer a request to join, and what becomes of an
 * invitation. The services start once and the tests share that one state, so a membership or an
 * answer from an earlier step is still there in the later ones. Steps send a write as one person
 * and compare the status; reading the group, the requests or the conversations back then shows the
 * effect.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from '../test-client.ts';
import { makeToken } from '../token.ts';

const { send, fetchJson } = await startTestServices();

const as = (sub: string, body?: object) => ({ token: makeToken({ sub, apps: {} }, 60), body });
const bodyFor = (group: string, user: string) => ({
  _embedded: { group: { id: group }, 'end-user': { id: user } },
});
/**
 * The third argument lets one person try to add another. Without it, people act for themselves.
 */
const join = async (group: string, user: string, caller = user) =>
  (await send('POST /groups/v1/group-members', as(caller, bodyFor(group, user)))).status;
const ask = async (group: string, user: string) =>
  (await send('POST /groups/v1/join-requests', as(user, bodyFor(group, user)))).status;
const control = (command: object) => send('POST /_control/chat', { body: command });

const conversationsOf = async (user: string) =>
  (await fetchJson('GET /chat-client/groups?size=100', as(user))).items.map(({ url }: any) => url);

/**
 * Finds a person by their own id, not by that of the membership. People who are only invited are
 * found too, with the status "invited".
 */
async function membership(group: string, user: string) {
  const address = `GET /groups/v1/groups/${group}?include=group-members.end-user`;
  const { _embedded } = await fetchJson(address, as(user));
  return _embedded['group-members'].find((one: any) => one._embedded['end-user'].id === user);
}

test('people join an open group and its conversation, without having opened the chat', async () => {
  const person = {
    id: 'ann-lee',
    first_name: 'Ann',
    last_name: 'Lee',
    email: 'ann@people.example',
  };
  // Adds a person but no chat user, so the join below has to create one.
  await send('PATCH /_control/data', { body: { people: [person] } });
  assert.equal(await join('early-walkers', 'ann-lee', 'sofia-reyes'), 403);
  assert.equal(await join('early-walkers', 'ann-lee'), 201);
  assert.equal(await join('early-walkers', 'ann-lee'), 409);
  assert.equal(await join('tuesday-soup', 'ann-lee'), 403);
  assert.equal(await join('songs-badly', 'ann-lee'), 403);
  // The whole list is compared, so this also shows that the refused joins left no conversation
  // behind.
  assert.deepEqual(await conversationsOf('ann-lee'), ['sendbird_group_channel_early-walkers']);
});

test('one of several managers answers a request to join', async () => {
  const open = async (user: string) => {
    const query = 'filter[role]=manager&filter[status]=pending&sort=-created_at';
    const headers = { 'collection-total': 'include' };
    return fetchJson(`GET /groups/v1/join-requests?${query}`, { ...as(user), headers });
  };
  assert.deepEqual(await ask('new-parents', 'sofia-reyes'), 201);
  assert.deepEqual(await ask('new-parents', 'sofia-reyes'), 409);
  // An open group takes no requests: people join it directly.
  assert.deepEqual(await ask('early-walkers', 'sofia-reyes'), 403);

  const { count, total, _embedded } = await open('evelyn-hart');
  assert.deepEqual([count, total], [20, 30]);
  const [{ id, _embedded: request }] = _embedded['join-requests'];
  assert.equal(request['requesting-user']._embedded.profiles[0].phone, '+13035550163');
  const answer = async (user: string, status: string) =>
    (await send(`PATCH /groups/v1/join-requests/${id}`, as(user, { status }))).status;
  assert.equal(await answer('sofia-reyes', 'approved'), 403);
  assert.equal(await answer('marcus-bell', 'approved'), 200);
  // This manager sees the request as well, but the first answer stands: it is no longer pending.
  assert.equal(await answer('evelyn-hart', 'denied'), 409);
  assert.equal((await membership('tuesday-soup', 'sofia-reyes')).messaging_status, 'active');

  await control({ group: 'tuesday-soup', do: 'deny', user: 'daniel-reyes' });
  assert.equal((await open('marcus-bell')).total, 28);
  // A 201 means that no pending request of this person for the group is left, since one would give
  // a 409.
  assert.equal(await ask('tuesday-soup', 'daniel-reyes'), 201);
});

test('an invited person becomes a member once they accept', async () => {
  const accept = async (invite: string, user: string) =>
    (await send(`PATCH /chat/v1/channel-invites/${invite}`, as(user, { accepted: true }))).status;
  const invited = await membership('prayer-team', 'marcus-bell');
  assert.equal(invited.messaging_status, 'invited');
  assert.equal(await accept('invite-marcus', 'marcus-bell'), 200);
  assert.equal(await accept('invite-marcus', 'sofia-reyes'), 409);
  assert.equal((await membership('prayer-team', 'marcus-bell')).messaging_status, 'active');
  assert.equal(await accept('invite-sofia', 'sofia-reyes'), 400); // it has expired
});
