/*
 * Sends a reply to a message id that isn't found and compares the channel's messages before and
 * after.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from '../test-client.ts';
import { makeToken } from '../token.ts';

const { send, fetchJson } = await startTestServices();

test('a reply to a deleted message is refused and not stored', async () => {
  const token = makeToken({ sub: 'evelyn-hart', apps: {}, orgs: {} }, 60);
  const path = '/chat-client/groups/sendbird_group_channel_young-families/messages';
  // Without `replies=all` the list omits replies, so a wrongly stored one would go unnoticed.
  const list = async () => (await fetchJson(`GET ${path}?replies=all`, { token })).items;
  const before = await list();
  const reply = { message: 'Amen', customType: 'text', parent: 987_654 };
  assert.equal((await send(`POST ${path}`, { token, body: reply })).status, 404);
  // Guards against comparing two empty lists.
  assert.ok(before.length);
  assert.deepEqual(await list(), before);
});
