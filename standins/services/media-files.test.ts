import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startBench } from './bench.ts';

const { ask } = await startBench();
const song = 'GET /cdn/tabitha/evening-song.mp3';
const bytes = Buffer.from(await (await ask(song)).arrayBuffer());
const size = bytes.length;

for (const [range, start, end] of [
  ['bytes=0-99', 0, 100],
  ['bytes=100-', 100, size],
  ['bytes=-50', size - 50, size],
  [`bytes=5-${size + 5}`, 5, size],
] as const) {
  test(`${range} gives that part of a file`, async () => {
    const answer = await ask(song, { headers: { range } });
    assert.equal(answer.status, 206);
    assert.equal(answer.headers.get('content-range'), `bytes ${start}-${end - 1}/${size}`);
    assert.deepEqual(Buffer.from(await answer.arrayBuffer()), bytes.subarray(start, end));
  });
}

test('a part beyond the end cannot be had', async () => {
  const answer = await ask(song, { headers: { range: `bytes=${size}-` } });
  assert.equal(answer.status, 416);
  assert.equal(answer.headers.get('content-range'), `bytes */${size}`);
});

test('the stream leads to all its levels, segments and subtitles', async () => {
  const types = new Set<string>();
  async function follow(path: string) {
    const answer = await ask(`GET ${path}`);
    assert.equal(answer.status, 200, path);
    types.add(answer.headers.get('content-type') ?? '');
    if (!path.endsWith('.m3u8')) return void (await answer.body?.cancel());

    const playlist = await answer.text();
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

test('a download is saved under the name that the app gives it', async () => {
  const answer = await ask(`${song}?filename=${encodeURIComponent('Tabitha & friends')}`);
  assert.equal(
    answer.headers.get('content-disposition'),
    "attachment; filename*=UTF-8''Tabitha%20%26%20friends",
  );
});

test('nothing outside the folder is served', async () => {
  assert.equal((await ask('GET /cdn/tabitha/..%2Ftoken.ts')).status, 404);
});
