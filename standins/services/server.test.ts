import assert from 'node:assert/strict';
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';

import { startBench } from './bench.ts';

const { origin, ask } = await startBench();

test('a read is answered in full only once', async () => {
  const address = 'GET /media/v1/media-series';
  const first = await ask(address);
  const etag = first.headers.get('etag') ?? '';
  assert.match(etag, /^"/);

  const again = await ask(`${address}?timestamp=1`, { headers: { 'if-none-match': etag } });
  assert.equal(again.status, 304);
  assert.equal(await again.text(), '');

  await ask('PATCH /_control/data', {
    body: { 'media-series': [{ id: 'still-waters', title: 'Stiller' }] },
  });
  assert.equal((await ask(address, { headers: { 'if-none-match': etag } })).status, 200);
});

test('HEAD tells what GET would, without the body', async () => {
  const [get, head] = await Promise.all([ask('GET /flags/proxy'), ask('HEAD /flags/proxy')]);
  assert.equal(head.status, 200);
  assert.equal(head.headers.get('content-length'), String((await get.text()).length));
  assert.equal(await head.text(), '');
});

for (const [request, status] of [
  ['GET /weather/v1/today', 404],
  ['GET /accounts/v1/apps/NOBODY', 404],
  ['DELETE /flags/proxy', 405],
  ['GET /media/v1/media-items?page[size]=0', 400],
  ['GET /cdn/%E0%A4%A/evening-song.mp3', 400],
] as const) {
  test(`${request} is an error ${status} with a reason`, async () => {
    const answer = await ask(request);
    assert.equal(answer.status, status);
    assert.ok(((await answer.json()) as any).errors[0].detail);
  });
}

test('a page of any origin may send any headers and read what the app needs', async () => {
  const preflight = await ask('OPTIONS /feeds/api/v1/favorites', {
    headers: {
      origin: 'http://localhost:8081',
      'access-control-request-method': 'PATCH',
      'access-control-request-headers': 'authorization,tov-platform',
    },
  });
  assert.equal(preflight.status, 204);
  assert.equal(preflight.headers.get('access-control-allow-origin'), '*');
  assert.equal(preflight.headers.get('access-control-allow-headers'), 'authorization,tov-platform');
  assert.match(preflight.headers.get('access-control-allow-methods') ?? '', /PATCH/);

  const exposed = (await ask('GET /flags/proxy')).headers.get('access-control-expose-headers');
  assert.equal(exposed, 'etag, retry-after, prompt-phone-otp');
});

test('copies run side by side with their own data, and their links lead back to them', async () => {
  const other = await startBench();
  await ask('PATCH /_control/data', { body: { apps: [{ id: 'CHURCH', title: 'Renamed' }] } });
  assert.equal((await other.read('GET /accounts/v1/apps/CHURCH')).title, 'Grace Church');

  const setup = await other.read('GET /feeds/v3/setup/CHURCH?analytics=0');
  assert.ok(setup.constants.prompts_url.startsWith(other.origin));
  for (const host of ['127.0.0.1', '[::1]']) {
    const there = await fetch(other.origin.replace('localhost', host) + '/feeds/v3/setup/CHURCH');
    assert.ok(((await there.json()) as any).constants.prompts_url.startsWith(`http://${host}:`));
  }
});

test('every address that the feeds name leads somewhere', async () => {
  const seen = new Set<string>();
  const waiting = [
    'list/home',
    'tv/CHURCH',
    'media-detail/sunday-gathering',
    'media-series/kitchen-table',
  ]
    .map(page => `${origin}/feeds/api/v1/${page}`)
    .concat(
      `${origin}/feeds/v3/setup/CHURCH`,
      `${origin}/accounts/v1/apps/CHURCH?include=branding`,
    );

  for (let address = waiting.pop(); address; address = waiting.pop()) {
    if (seen.has(address)) continue;
    seen.add(address);
    const answer = await ask(`GET ${address.slice(origin.length)}`);
    assert.equal(answer.status, 200, address);
    if (!answer.headers.get('content-type')?.includes('json')) continue;
    JSON.parse(await answer.text(), (_, value) => {
      const isLink = typeof value === 'string' && value.startsWith(origin);
      if (isLink)
        waiting.push(value.replace('{name}.{ext}', 'image.jpg').replace(/\{\w+\}/g, '40'));
    });
  }
  for (const place of ['/images/', '/cdn/', '/media-playlist/', '/live/', '/prompts/']) {
    assert.ok(
      [...seen].some(address => address.includes(place)),
      place,
    );
  }
});

test('started from the command line, it says where it is, and why when it cannot start', async () => {
  const start = (port: string) =>
    spawn(process.execPath, [fileURLToPath(new URL('main.ts', import.meta.url)), '--port', port]);
  const { port } = new URL(origin);
  const refused = start(port);
  let complaint = '';
  refused.stderr.on('data', text => (complaint += text));
  assert.deepEqual(await once(refused, 'close'), [1, null]);
  assert.equal(
    complaint,
    `Port ${port} is taken. Stop what runs there, or choose another with --port.\n`,
  );

  const running = start('0');
  const [line] = await once(running.stdout, 'data');
  const address = /^Services: (http:\/\/localhost:\d+)\n$/.exec(String(line))?.[1] ?? '';
  await fetch(`${address}/_control/faults`, {
    method: 'POST',
    body: '{"path": "*", "delayMs": 60000}',
  });
  const unanswered = assert.rejects(fetch(`${address}/flags/proxy`));
  while ((await (await fetch(`${address}/_control/requests`)).text()) === '[]') await setTimeout(5);
  running.kill('SIGTERM');
  await unanswered;
  assert.deepEqual(await once(running, 'close'), [0, null]);
});
