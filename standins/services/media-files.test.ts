/*
 * Checks how media files are delivered over HTTP: byte ranges, playlists with all that they refer
 * to, lengths that follow the item's record, file names and paths outside the folder. The tests
 * share one service, and the song loaded at the start is the measure for the ranges. The broadcast
 * test moves one record from scheduled to live to ended, so its steps must keep their order.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from './test-client.ts';

const { send } = await startTestServices();
const song = 'GET /cdn/tabitha/evening-song.mp3';
const bytes = Buffer.from(await (await send(song)).arrayBuffer());
const size = bytes.length;

// `end` is exclusive, as in `subarray`, but Content-Range names the last byte: 0 and 100 stand for
// `bytes 0-99`. The last row asks for more than there is and gets the rest of the file.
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
  // Offsets run from 0 to `size - 1`, so this is the first one that doesn't exist.
  const response = await send(song, { headers: { range: `bytes=${size}-` } });
  assert.equal(response.status, 416);
  assert.equal(response.headers.get('content-range'), `bytes */${size}`);
});

test('all playlists, segments and subtitles of the stream can be loaded', async () => {
  const types = new Set<string>();
  // Loads a path and, if it is a playlist, everything that it names. This ends only because no
  // playlist leads back to an earlier one.
  async function follow(path: string) {
    const response = await send(`GET ${path}`);
    assert.equal(response.status, 200, path);
    types.add(response.headers.get('content-type') ?? '');
    if (!path.endsWith('.m3u8')) return void (await response.body?.cancel());

    const playlist = await response.text();
    // Finds lines that aren't tags, and `URI` attributes inside tags. The group is set only for an
    // attribute; otherwise the whole line is the name.
    const names = [...playlist.matchAll(/^[^#\s].*$|URI="(.+?)"/gm)].map(
      ([line, uri]) => uri ?? line,
    );
    assert.ok(names.length > 0);
    // Names are relative to their playlist. The host only makes the base a complete URL, and
    // `pathname` drops it again.
    for (const name of names) await follow(new URL(name, `http://host${path}`).pathname);
  }
  await follow('/cdn/tabitha/sunrise/index.m3u8');
  assert.deepEqual([...types].toSorted(), [
    'application/vnd.apple.mpegurl',
    'text/vtt; charset=utf-8',
    'video/mp2t',
  ]);
});

const loadPlaylist = async (item: string) =>
  (await send(`GET /cdn/${item}/sunrise/720p/index.m3u8`)).text();
const secondsOf = (playlist: string) =>
  [...playlist.matchAll(/#EXTINF:([\d.]+)/g)].reduce((sum, [, length]) => sum + Number(length), 0);

test('a video and its subtitles are as long as the sermon', async () => {
  const playlist = await loadPlaylist('my-shepherd');
  assert.equal(secondsOf(playlist), 1902);
  assert.match(playlist, /TYPE:VOD[^]*#EXT-X-ENDLIST\n$/);
  const subtitles = await (await send('GET /cdn/my-shepherd/sunrise/spanish.vtt')).text();
  // This cue starts at 1873 seconds, 29 before the end, so the subtitles must reach as far as the
  // video.
  assert.match(subtitles, /00:31:13\.000 --> 00:31:18\.000\nAntes de que/);
});

test('a broadcast can’t be loaded before it begins, grows, and becomes a recording', async () => {
  const change = (broadcast: object) =>
    send('PATCH /_control/data', {
      body: { broadcasts: [{ id: 'sunday-gathering', ...broadcast }] },
    });
  assert.equal((await send('GET /cdn/sunday-gathering/sunrise/index.m3u8')).status, 404);

  await change({ start_at: 'now-60s' });
  const early = await loadPlaylist('sunday-gathering');
  await change({ start_at: 'now-90s' });
  const later = await loadPlaylist('sunday-gathering');
  // `lengthOf` adds the same lead of 18 seconds to both, so about 78 and 108 seconds differ by 30.
  assert.equal(secondsOf(later) - secondsOf(early), 30);
  assert.ok(later.includes('TYPE:EVENT') && !later.includes('ENDLIST'));

  await change({ status: 'ended' });
  // After the end, the length comes from the item's record and no longer from the clock.
  assert.equal(secondsOf(await loadPlaylist('sunday-gathering')), 4500);
});

test('a download gets the file name from the query', async () => {
  const response = await send(`${song}?filename=${encodeURIComponent('Tabitha & friends')}`);
  assert.equal(
    response.headers.get('content-disposition'),
    "attachment; filename*=UTF-8''Tabitha%20%26%20friends",
  );
});

test('files outside the folder can’t be loaded', async () => {
  // The encoded slash keeps `..` in the path. With a plain slash, the URL would be shortened
  // before the request is sent.
  assert.equal((await send('GET /cdn/tabitha/..%2Ftoken.ts')).status, 404);
});
