import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import path from 'node:path';

const types: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript' };

/**
 * Serves a built page and its files until the process ends. Every path without a file returns
 * `index.html`. If a file has a compressed copy (`.gz`), the server sends that one.
 */
export async function servePages(folder: string) {
  const server = createServer((request, response) => {
    const { pathname } = new URL(request.url!, 'http://localhost');
    const requested = path.join(folder, path.normalize(pathname));
    const isFile = existsSync(requested) && statSync(requested).isFile();
    const file = isFile ? requested : path.join(folder, 'index.html');
    const type = types[path.extname(file)];
    if (type) response.setHeader('Content-Type', `${type}; charset=utf-8`);
    // the name of a script changes with its content
    if (type === types['.js']) response.setHeader('Cache-Control', 'max-age=31536000, immutable');
    const copy = `${file}.gz`;
    const isCompressed = existsSync(copy);
    if (isCompressed) response.setHeader('Content-Encoding', 'gzip');
    createReadStream(isCompressed ? copy : file).pipe(response);
  });
  await new Promise<void>(resolve => server.listen(0, resolve));
  server.unref();
  return `http://localhost:${(server.address() as AddressInfo).port}`;
}
