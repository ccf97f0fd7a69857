import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from './test-client.ts';

const { send } = await startTestServices();
const song = 'GET /cdn/tabitha/evening-song.mp3';
const bytes = Buffer.from(await (await send(song)).arrayBuffer());
const size = bytes.length;

for (const [range, start, end] of [
  ['bytes=0-99', 0, 100],
  ['bytes=100-', 100, size],
  ['bytes=-50', size - 50, size],
  [`bytes=5-${size + 5}`, 5, size],
] as const) {
  test(`the range ${range} returns this part of the file`, async () => {
    const response = await send(song, { headers: { range } });
    assert.equal(response.status, 206);
    assert.equal(response.headers.get('content-range'), `bytes ${start}-${end - 1}/${size}`);
    assert.deepEqual(Buffer.from(await response.arrayBuffer()), bytes.subarray(start, end));
  });
}

test('a range after the end of the file gets a 416', async () => {
  const response = await send(song, { headers: { range: `bytes=${size}-` } });
  assert.equal(response.status, 416);
  assert.equal(response.headers.get('content-range'), `bytes */${size}`);
});

test('all playlists, segments and subtitles of the stream can be loaded', async () => {
  const types = new Set<string>();
  async function follow(path: string) {
    const response = await send(`GET ${path}`);
    assert.equal(response.status, 200, path);
    types.add(response.headers.get('content-type') ?? '');
    if (!path.endsWith('.m3u8')) return void (await response.body?.cancel());

    const playlist = await response.text();
    const names = [...playlist.matchAll(/^[^#\s].*$|URI="(.+?)"/gm)].map(
      ([line, uri]) => uri ?? line,
    );
    assert.ok(names.length > 0);
    for (const name of names) await follow(new URL(name, `http://host${path}`).pathname);
  }
  await follow('/cdn/tabitha/sunrise/index.m3u8');
  assert.deepEqual([...types].toSorted(), [
    'application/vnd.apple.mpegurl',
    'text/vtt; charset=utf-8',
    'video/mp2t',
  ]);
});

test('a download gets the file name from the query', async () => {
  const response = await send(`${song}?filename=${encodeURIComponent('Tabitha & friends')}`);
  assert.equal(
    response.headers.get('content-disposition'),
    "attachment; filename*=UTF-8''Tabitha%20%26%20friends",
  );
});

test('files outside the folder can’t be loaded', async () => {
  assert.equal((await send('GET /cdn/tabitha/..%2Ftoken.ts')).status, 404);
});
