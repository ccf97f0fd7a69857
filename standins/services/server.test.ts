/*
 * Tests the services as a whole with real HTTP requests: ETags, errors, CORS, separate data per
 * server, links, and the command that starts them. Most tests share one server, and some patch its
 * data through `/_control/data`, so a new test should not count on values that another one
 * changes. The command runs in child processes, because its output and exit code can only be seen
 * from outside.
 */
import assert from 'node:assert/strict';
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';

import { startTestServices } from './test-client.ts';

const { origin, send } = await startTestServices();

test('an unchanged response gets a 304 for its ETag', async () => {
  const address = 'GET /media/v1/media-series';
  const first = await send(address);
  const etag = first.headers.get('etag') ?? '';
  assert.match(etag, /^"/);

  // The added parameter shows that the ETag still matches when only the address differs.
  const again = await send(`${address}?timestamp=1`, { headers: { 'if-none-match': etag } });
  assert.equal(again.status, 304);
  assert.equal(await again.text(), '');

  // Changes the content, so that the old ETag must no longer match. Without this step, a server
  // that answers 304 to any ETag would pass.
  await send('PATCH /_control/data', {
    body: { 'media-series': [{ id: 'still-waters', title: 'Stiller' }] },
  });
  assert.equal((await send(address, { headers: { 'if-none-match': etag } })).status, 200);
});

test('HEAD returns the headers of GET without the body', async () => {
  const [get, head] = await Promise.all([send('GET /flags/proxy'), send('HEAD /flags/proxy')]);
  assert.equal(head.status, 200);
  // The header counts bytes and `length` counts UTF-16 units, so the two agree only while the body
  // is plain ASCII.
  assert.equal(head.headers.get('content-length'), String((await get.text()).length));
  assert.equal(await head.text(), '');
});

// An unknown path gets a 404, but a known path with the wrong method a 405. `%E0%A4%A` ends in an
// incomplete escape, so it can't be decoded.
for (const [request, status] of [
  ['GET /weather/v1/today', 404],
  ['GET /accounts/v1/apps/NOBODY', 404],
  ['DELETE /flags/proxy', 405],
  ['GET /media/v1/media-items?page[size]=0', 400],
  ['GET /cdn/%E0%A4%A/evening-song.mp3', 400],
] as const) {
  test(`${request} gets a ${status} with a message`, async () => {
    const response = await send(request);
    assert.equal(response.status, status);
    assert.ok(((await response.json()) as any).errors[0].detail);
  });
}

test('CORS allows any origin to send any headers, and to read those that the app needs', async () => {
  const preflight = await send('OPTIONS /feeds/api/v1/favorites', {
    headers: {
      origin: 'http://localhost:8081',
      'access-control-request-method': 'PATCH',
      'access-control-request-headers': 'authorization,tov-platform',
    },
  });
  assert.equal(preflight.status, 204);
  assert.equal(preflight.headers.get('access-control-allow-origin'), '*');
  // The requested names must be listed, since a `*` in this header does not cover `authorization`.
  assert.equal(preflight.headers.get('access-control-allow-headers'), 'authorization,tov-platform');
  assert.match(preflight.headers.get('access-control-allow-methods') ?? '', /PATCH/);

  // Scripts from another origin can read only a few basic response headers unless the server
  // exposes more, and `etag` is not one of the basic ones.
  const exposed = (await send('GET /flags/proxy')).headers.get('access-control-expose-headers');
  assert.equal(exposed, 'etag, retry-after, prompt-phone-otp');
});

test('each server has its own data, and links to itself', async () => {
  const other = await startTestServices();
  // This patches the shared server, not `other`, whose title must therefore stay the same.
  await send('PATCH /_control/data', { body: { apps: [{ id: 'CHURCH', title: 'Renamed' }] } });
  assert.equal((await other.fetchJson('GET /accounts/v1/apps/CHURCH')).title, 'Grace Church');

  const setup = await other.fetchJson('GET /feeds/v3/setup/CHURCH?analytics=0');
  assert.ok(setup.constants.prompts_url.startsWith(other.origin));
  // Links repeat the host of the request, so a client that connects through `[::1]` is not sent to
  // another address.
  for (const host of ['127.0.0.1', '[::1]']) {
    const response = await fetch(
      other.origin.replace('localhost', host) + '/feeds/v3/setup/CHURCH',
    );
    assert.ok(((await response.json()) as any).constants.prompts_url.startsWith(`http://${host}:`));
  }
});

test('all links in the responses can be loaded', async () => {
  // the video of a broadcast can't be loaded before its start
  const broadcasts = ['sunday-gathering', 'evening-prayer'].map(id => ({ id, status: 'live' }));
  await send('PATCH /_control/data', { body: { broadcasts } });
  const visited = new Set<string>();
  const queue = [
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

  // Follows the links depth first. `visited` ends cycles between pages that link to each other,
  // and the loop stops when `pop` finds the queue empty.
  for (let address = queue.pop(); address; address = queue.pop()) {
    if (visited.has(address)) continue;
    visited.add(address);
    const response = await send(`GET ${address.slice(origin.length)}`);
    assert.equal(response.status, 200, address);
    // Other content, such as images, only has to load; links are looked for in JSON alone.
    if (!response.headers.get('content-type')?.includes('json')) continue;
    // The reviver serves to visit every value at any depth, and the parsed result is thrown away.
    JSON.parse(await response.text(), (_, value) => {
      const isLink = typeof value === 'string' && value.startsWith(origin);
      // The file name must be filled in first: the second replacement alone would turn
      // `{name}.{ext}` into `40.40`.
      if (isLink) queue.push(value.replace('{name}.{ext}', 'image.jpg').replace(/\{\w+\}/g, '40'));
    });
  }
  // Makes sure that the crawl reached each kind of content, as it would also pass if it had found
  // hardly any links.
  for (const path of ['/images/', '/cdn/', '/media-playlist/', '/live/', '/prompts/']) {
    assert.ok(
      [...visited].some(address => address.includes(path)),
      path,
    );
  }
});

test('the command prints the address of the services, or why they can’t start', async () => {
  const start = (port: string) =>
    spawn(process.execPath, [fileURLToPath(new URL('main.ts', import.meta.url)), '--port', port]);
  const { port } = new URL(origin);
  // The shared test server still holds this port, so the command must fail.
  const failing = start(port);
  let message = '';
  failing.stderr.on('data', text => (message += text));
  // `close` comes after the output streams have ended, so `message` is complete by then. The
  // values are exit code 1 and no signal.
  assert.deepEqual(await once(failing, 'close'), [1, null]);
  assert.equal(
    message,
    `Port ${port} is in use. Stop the other process, or choose a port with --port.\n`,
  );

  // With port 0 the system chooses a free port, so the address has to be read from the printed
  // line.
  const running = start('0');
  const [line] = await once(running.stdout, 'data');
  const address = /^Services: (http:\/\/localhost:\d+)\n$/.exec(String(line))?.[1] ?? '';
  // The long delay keeps the next request open while the process is told to stop.
  await fetch(`${address}/_control/faults`, {
    method: 'POST',
    body: '{"path": "*", "delayMs": 60000}',
  });
  // Not awaited yet, as the request stays pending until the process stops. Wrapping it now means
  // that its rejection is already handled when it comes.
  const aborted = assert.rejects(fetch(`${address}/flags/proxy`));
  // Waits until the log of requests is no longer empty before sending the signal.
  while ((await (await fetch(`${address}/_control/requests`)).text()) === '[]') await setTimeout(5);
  running.kill('SIGTERM');
  await aborted;
  // Code 0 without a signal means that the process handled SIGTERM and ended by itself; otherwise
  // the result would be `[null, 'SIGTERM']`.
  assert.deepEqual(await once(running, 'close'), [0, null]);
});
