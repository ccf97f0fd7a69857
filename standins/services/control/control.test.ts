import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';

import { startBench } from '../bench.ts';

const { ask, read } = await startBench();
const statusOf = async (request: string) => (await ask(request)).status;

beforeEach(() => ask('POST /_control/reset'));

test('a fault meets the next matching requests, as often as it says', async () => {
  await ask('POST /_control/faults', { body: { path: '/media/*', status: 503, times: 2 } });
  const statuses = [];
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

test('a fault brings its own status, headers and body', async () => {
  const fault = {
    method: 'POST',
    path: '*',
    status: 429,
    headers: { 'retry-after': '7' },
    body: { errors: [{ detail: 'Slow down.' }] },
  };
  await ask('POST /_control/faults', { body: fault });

  assert.equal(await statusOf('GET /flags/proxy'), 200);
  const answer = await ask('POST /tokens/v1/token');
  assert.equal(answer.status, 429);
  assert.equal(answer.headers.get('retry-after'), '7');
  assert.deepEqual(await answer.json(), fault.body);

  await ask('DELETE /_control/faults');
  assert.equal(await statusOf('POST /tokens/v1/token'), 400);
});

test('a fault with only a delay lets the normal answer through, late', async () => {
  await ask('POST /_control/faults', { body: { path: '/flags/proxy', delayMs: 120 } });
  const start = performance.now();
  assert.equal(await statusOf('GET /flags/proxy'), 200);
  assert.ok(performance.now() - start >= 119);
});

test('a fault can close the connection', async () => {
  await ask('POST /_control/faults', { body: { path: '/flags/proxy', drop: true, times: 1 } });
  await assert.rejects(ask('GET /flags/proxy'));
  assert.equal(await statusOf('GET /flags/proxy'), 200);
});

test('the log has every request but those to the door itself', async () => {
  await ask('GET /media/v1/media-items?sort=-date&sort=title&page[size]=1', {
    headers: { 'tov-platform': 'web' },
  });
  await ask('POST /analytics/api/v1/CHURCH/plays', { body: { position: 3 } });
  await ask('POST /_control/faults', { body: { path: '/nowhere', drop: true } });
  await ask('GET /nowhere').catch(() => {});

  const log = await read('GET /_control/requests');
  assert.deepEqual(
    log.map(({ method, path, status }: any) => `${method} ${path} ${status}`),
    ['GET /media/v1/media-items 200', 'POST /analytics/api/v1/CHURCH/plays 201', 'GET /nowhere 0'],
  );
  assert.deepEqual(log[0].query, { sort: ['-date', 'title'], 'page[size]': '1' });
  assert.equal(log[0].headers['tov-platform'], 'web');
  assert.deepEqual(log[1].body, { position: 3 });
  assert.ok(Date.parse(log[0].at) <= Date.parse(log[1].at));
});

test('data changes by record and field until the reset', async () => {
  const readApp = () => read('GET /accounts/v1/apps/CHURCH?include=app-features');
  const before = await readApp();

  const features = [
    { name: 'notes', enabled: false },
    { name: 'weather', enabled: true },
  ];
  const church = {
    id: 'CHURCH',
    title: 'Hope Church',
    timezone: null,
    _embedded: { 'app-features': features },
  };
  await ask('PATCH /_control/data', {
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
  assert.deepEqual(enabled, {
    'search:media': true,
    'media-downloads': true,
    notes: false,
    messages: true,
    weather: true,
  });
  assert.equal(await statusOf('GET /live/v1/broadcasts/sunday-gathering'), 404);

  await ask('POST /_control/reset');
  assert.deepEqual(await readApp(), before);
  assert.equal(await statusOf('GET /live/v1/broadcasts/sunday-gathering'), 200);
});

test('times in changes may be relative to now', async () => {
  await ask('PATCH /_control/data', {
    body: { broadcasts: [{ id: 'evening-prayer', start_at: 'now+5m' }] },
  });
  const { start_at } = await read('GET /live/v1/broadcasts/evening-prayer');
  assert.ok(Math.abs(Date.parse(start_at) - Date.now() - 300_000) < 3_000);
});

const mistakes: [request: string, body: object, message: RegExp][] = [
  ['POST /_control/faults', {}, /needs a "path"/],
  ['POST /_control/faults', { path: '/a', state: 500 }, /no "state".*status/],
  [
    'POST /_control/faults',
    { path: '/a', status: '500' },
    /"status" must be a status from 200 to 599/,
  ],
  ['PATCH /_control/data', [], /JSON record/],
  ['PATCH /_control/data', { tokns: {} }, /no fixture "tokns".*tokens/],
  ['PATCH /_control/data', { tokens: [] }, /"tokens" is one record/],
  ['PATCH /_control/data', { apps: { title: 'x' } }, /"apps" is a list/],
];
for (const [request, body, message] of mistakes) {
  test(`${request} explains what is wrong with ${JSON.stringify(body)}`, async () => {
    const answer = await ask(request, { body });
    assert.equal(answer.status, 400);
    assert.match(((await answer.json()) as any).errors[0].detail, message);
  });
}
