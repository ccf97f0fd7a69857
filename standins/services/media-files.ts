import { readFileSync, statSync } from 'node:fs';
import { extname, resolve, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

import { HttpError } from './http/http-error.ts';
import type { Service, ServiceRequest, ServiceResponse } from './http/service.ts';
import { lengthOf, type MediaLength } from './media-length.ts';
import { repeatPlaylist, repeatSong, repeatSubtitles } from './repeat-media.ts';

const folder = fileURLToPath(new URL('./media-files', import.meta.url));

const types: Record<string, string> = {
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.ts': 'video/mp2t',
  '.vtt': 'text/vtt; charset=utf-8',
  '.mp3': 'audio/mpeg',
};

/**
 * All media items have the same video and the same audio, repeated until they are as long as the item's
 * record says. Each item has its own URLs, because the app uses the URL as the key of its progress and
 * its downloads.
 */
export const videoAddress = (mediaItemId: string) =>
  `{origin}/cdn/${mediaItemId}/sunrise/index.m3u8`;
export const audioAddress = (mediaItemId: string) => `{origin}/cdn/${mediaItemId}/evening-song.mp3`;

export const mediaFiles: Service = {
  routes: {
    'GET /cdn/:mediaItem/:file*': request => {
      const { file, mediaItem } = request.params;
      const bytes = repeat(file, () => lengthOf(request.data, mediaItem));
      return sendMediaFile(file, request, bytes);
    },
  },
};

/** A file of `media-files/`, or the part of it that the request asks for. */
export function sendMediaFile(
  file: string,
  { query, headers }: ServiceRequest,
  bytes = readMediaFile(file),
) {
  const filename = query.get('filename');
  return slice(bytes, headers.range, {
    'content-type': types[extname(file)] ?? 'application/octet-stream',
    'accept-ranges': 'bytes',
    ...(filename && {
      'content-disposition': `attachment; filename*=UTF-8''${encodeURIComponent(filename)}`,
    }),
  });
}

/** The file, as long as the media item. Segments and the list of qualities are the same for all. */
function repeat(name: string, getLength: () => MediaLength): Buffer {
  const file = readMediaFile(name);
  switch (extname(name)) {
    case '.mp3':
      return repeatSong(file, getLength().seconds);
    case '.vtt':
      return Buffer.from(repeatSubtitles(file.toString(), getLength().seconds));
    case '.m3u8': {
      const length = getLength(); // also fails before the start of a broadcast
      const text = file.toString();
      return text.includes('#EXTINF') ? Buffer.from(repeatPlaylist(text, length)) : file;
    }
    default:
      return file;
  }
}

function readMediaFile(name: string): Buffer {
  const path = resolve(folder, name);
  const exists =
    path.startsWith(folder + sep) && statSync(path, { throwIfNoEntry: false })?.isFile();
  if (!exists) throw new HttpError(404, `There is no file ${name}.`);
  return readFileSync(path);
}

/** Applies a Range header: `bytes=0-99`, `bytes=100-` or `bytes=-100` (the last 100 bytes). */
function slice(
  bytes: Buffer,
  range: string | undefined,
  headers: Record<string, string>,
): ServiceResponse {
  const match = /^bytes=(\d*)-(\d*)$/.exec(range ?? '');
  if (!match || match[0] === 'bytes=-') return { headers, body: bytes };

  const [, first, last] = match;
  const start = first ? Number(first) : Math.max(0, bytes.length - Number(last));
  const end = first && last ? Math.min(Number(last), bytes.length - 1) : bytes.length - 1;
  if (start > end)
    throw new HttpError(416, 'The range starts after the end of the file.', {
      'content-range': `bytes */${bytes.length}`,
    });

  return {
    status: 206,
    headers: { ...headers, 'content-range': `bytes ${start}-${end}/${bytes.length}` },
    body: bytes.subarray(start, end + 1),
  };
}
