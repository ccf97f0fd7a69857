import { readFileSync, statSync } from 'node:fs';
import { extname, resolve, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

import { Refusal } from './http/refusal.ts';
import type { Answer, Service } from './http/service.ts';

const folder = fileURLToPath(new URL('./media-files', import.meta.url));

const types: Record<string, string> = {
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.ts': 'video/mp2t',
  '.vtt': 'text/vtt; charset=utf-8',
  '.mp3': 'audio/mpeg',
};

/**
 * Every media item has the same video and the same music, but at addresses of
 * its own, for apps keep progress and downloads by address.
 */
export const videoAddress = (mediaItemId: string) =>
  `{origin}/cdn/${mediaItemId}/sunrise/index.m3u8`;
export const audioAddress = (mediaItemId: string) => `{origin}/cdn/${mediaItemId}/evening-song.mp3`;

export const mediaFiles: Service = {
  routes: {
    'GET /cdn/:mediaItem/:file*': ({ params, query, headers }) => {
      const bytes = readMediaFile(params.file);
      const filename = query.get('filename');
      return slice(bytes, headers.range, {
        'content-type': types[extname(params.file)] ?? 'application/octet-stream',
        'accept-ranges': 'bytes',
        ...(filename && {
          'content-disposition': `attachment; filename*=UTF-8''${encodeURIComponent(filename)}`,
        }),
      });
    },
  },
};

function readMediaFile(name: string): Buffer {
  const path = resolve(folder, name);
  const exists =
    path.startsWith(folder + sep) && statSync(path, { throwIfNoEntry: false })?.isFile();
  if (!exists) throw new Refusal(404, `There is no file ${name}.`);
  return readFileSync(path);
}

/** The part that a Range header asks for: `bytes=0-99`, `bytes=100-` or `bytes=-100`, the last 100. */
function slice(bytes: Buffer, range: string | undefined, headers: Record<string, string>): Answer {
  const asked = /^bytes=(\d*)-(\d*)$/.exec(range ?? '');
  if (!asked || asked[0] === 'bytes=-') return { headers, body: bytes };

  const [, first, last] = asked;
  const start = first ? Number(first) : Math.max(0, bytes.length - Number(last));
  const end = first && last ? Math.min(Number(last), bytes.length - 1) : bytes.length - 1;
  if (start > end)
    throw new Refusal(416, 'The file has no such part.', {
      'content-range': `bytes */${bytes.length}`,
    });

  return {
    status: 206,
    headers: { ...headers, 'content-range': `bytes ${start}-${end}/${bytes.length}` },
    body: bytes.subarray(start, end + 1),
  };
}
