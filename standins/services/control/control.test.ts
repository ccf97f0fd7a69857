/*
 * Tests the control API, with which a test makes the services fail, changes their data and reads
 * what was requested. The tests talk over HTTP to one set of services, started once when the
 * module loads. They therefore share faults, log and data, and the reset before each test is what
 * keeps them independent. The last tests come from a table of wrong requests, each with the
 * message it should get.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';

import { startTestServices } from '../test-client.ts';

const { send, fetchJson } = await startTestServices();
const statusOf = async (request: string) => (await send(request)).status;

// Returning the promise makes the runner wait until the reset is done. It has to empty the log
// too, since the log test expects exactly its own three requests.
beforeEach(() => send('POST /_control/reset'));

test('a fault applies to the next matching requests, as many as "times" says', async () => {
  await send('POST /_control/faults', { body: { path: '/media/*', status: 503, times: 2 } });
  const statuses = [];
  // The requests go out one after another, because the fault counts them in order. The first and
  // third match and use up both times; `/flags/proxy` in between doesn't match and costs none. The
  // fourth matches the path again but gets the normal 200.
  for (const path of [
    '/media/v1/media-items',
    '/flags/proxy',
    '/media/v1/media-series',
    '/media/v1/media-items',
  ]) {
    statuses.push(await statusOf(`GET ${path}`));
  }
  assert.deepEqual(statuses, [503, 200, 503, 200]);
});

test('a fault can set the status, headers and body of a response', async () => {
  // Without `times` the fault stays until it is deleted. The path matches everything, so only the
  // method limits it.
  const fault = {
    method: 'POST',
    path: '*',
    status: 429,
    headers: { 'retry-after': '7' },
    body: { errors: [{ detail: 'Slow down.' }] },
  };
  await send('POST /_control/faults', { body: fault });

  // The path matches here too, but a GET isn't a POST, so the fault leaves it alone.
  assert.equal(await statusOf('GET /flags/proxy'), 200);
  const response = await send('POST /tokens/v1/token');
  assert.equal(response.status, 429);
  assert.equal(response.headers.get('retry-after'), '7');
  assert.deepEqual(await response.json(), fault.body);

  await send('DELETE /_control/faults');
  // With the fault gone, the token service itself answers, and it refuses a request without a
  // body. The 400 thus shows that the request reached it.
  assert.equal(await statusOf('POST /tokens/v1/token'), 400);
});

test('a fault with only a delay sends the normal response later', async () => {
  await send('POST /_control/faults', { body: { path: '/flags/proxy', delayMs: 120 } });
  const start = performance.now();
  assert.equal(await statusOf('GET /flags/proxy'), 200);
  // One millisecond less than the delay, because a timer may fire slightly early by this clock.
  assert.ok(performance.now() - start >= 119);
});

test('a fault can close the connection', async () => {
  await send('POST /_control/faults', { body: { path: '/flags/proxy', drop: true, times: 1 } });
  // A closed connection gives no response at all, so `send` rejects instead of returning a status.
  // The fault applies once, and the next request succeeds.
  await assert.rejects(send('GET /flags/proxy'));
  assert.equal(await statusOf('GET /flags/proxy'), 200);
});

test('the log contains all requests, except those to the control API', async () => {
  await send('GET /media/v1/media-items?sort=-date&sort=title&page[size]=1', {
    headers: { 'tov-platform': 'web' },
  });
  await send('POST /analytics/api/v1/CHURCH/plays', { body: { position: 3 } });
  await send('POST /_control/faults', { body: { path: '/nowhere', drop: true } });
  // The dropped connection makes this reject, which is expected here. What matters is the log
  // entry, whose status is 0 because no response was sent.
  await send('GET /nowhere').catch(() => {});

  const log = await fetchJson('GET /_control/requests');
  assert.deepEqual(
    log.map(({ method, path, status }: any) => `${method} ${path} ${status}`),
    ['GET /media/v1/media-items 200', 'POST /analytics/api/v1/CHURCH/plays 201', 'GET /nowhere 0'],
  );
  // A parameter that occurs twice becomes a list in the order of the URL; one that occurs once
  // stays plain text.
  assert.deepEqual(log[0].query, { sort: ['-date', 'title'], 'page[size]': '1' });
  assert.equal(log[0].headers['tov-platform'], 'web');
  assert.deepEqual(log[1].body, { position: 3 });
  // Both requests may fall in the same millisecond, so equal times are allowed.
  assert.ok(Date.parse(log[0].at) <= Date.parse(log[1].at));
});

test('changes are merged into the records, and a reset undoes them', async () => {
  const readApp = () => fetchJson('GET /accounts/v1/apps/CHURCH?include=app-features');
  const before = await readApp();

  const features = [
    { name: 'notes', enabled: false },
    { name: 'weather', enabled: true },
  ];
  // A partial record: `title` is replaced, `null` removes the time zone, and `short_code` isn't
  // mentioned and has to survive.
  const church = {
    id: 'CHURCH',
    title: 'Hope Church',
    timezone: null,
    _embedded: { 'app-features': features },
  };
  // An empty list removes all records of its kind, which is why the broadcast below is no longer
  // found.
  await send('PATCH /_control/data', {
    body: { apps: [church, { ...before, id: 'NEW' }], broadcasts: [] },
  });

  const { title, timezone, short_code, _embedded } = await readApp();
  assert.deepEqual(
    { title, timezone, short_code },
    { title: 'Hope Church', timezone: undefined, short_code: 'grace' },
  );
  const enabled = Object.fromEntries(
    _embedded['app-features'].map((feature: any) => [feature.name, feature.enabled]),
  );
  // Features are merged by name, not replaced as a list: `notes` is switched off, `weather` is
  // added, and the three that weren't sent remain.
  assert.deepEqual(enabled, {
    'search:media': true,
    'media-downloads': true,
    notes: false,
    messages: true,
    weather: true,
  });
  assert.equal(await statusOf('GET /live/v1/broadcasts/sunday-gathering'), 404);

  await send('POST /_control/reset');
  // Compares the whole record with the one read at the start, so a leftover of the merge in any
  // field would fail the test.
  assert.deepEqual(await readApp(), before);
  assert.equal(await statusOf('GET /live/v1/broadcasts/sunday-gathering'), 200);
});

test('times in changes may be relative to now', async () => {
  await send('PATCH /_control/data', {
    body: { broadcasts: [{ id: 'evening-prayer', start_at: 'now+5m' }] },
  });
  const { start_at } = await fetchJson('GET /live/v1/broadcasts/evening-prayer');
  // Five minutes are 300,000 ms. The 3 seconds of tolerance cover the time the requests take and
  // the fraction of a second that `resolveTime` cuts off.
  assert.ok(Math.abs(Date.parse(start_at) - Date.now() - 300_000) < 3_000);
});

/**
 * Some patterns also demand the correct name after the wrong one, such as `status` after `state`,
 * so the message has to help with typing errors.
 */
const mistakes: [request: string, body: object, message: RegExp][] = [
  ['POST /_control/faults', {}, /needs a "path"/],
  ['POST /_control/faults', { path: '/a', state: 500 }, /Unknown field "state".*status/],
  [
    'POST /_control/faults',
    { path: '/a', status: '500' },
    /"status" must be a status from 200 to 599/,
  ],
  ['PATCH /_control/data', [], /JSON object/],
  ['PATCH /_control/data', { tokns: {} }, /no fixture "tokns".*tokens/],
  ['PATCH /_control/data', { tokens: [] }, /"tokens" must be a single record/],
  ['PATCH /_control/data', { apps: { title: 'x' } }, /"apps" must be a list/],
];
// Each row becomes a test of its own, with the request and body in its name, so one failure
// doesn't hide the others.
for (const [request, body, message] of mistakes) {
  test(`${request} explains what is wrong with ${JSON.stringify(body)}`, async () => {
    const response = await send(request, { body });
    assert.equal(response.status, 400);
    assert.match(((await response.json()) as any).errors[0].detail, message);
  });
}
