/*
 * Builds a page with the bundler and serves it on an origin of its own. The Keld build also gets a
 * loader and an index page that starts the root in `window.start`. The folder is returned with the
 * origin, because the download sizes are read from its scripts and source maps.
 */
import { globSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';

import { addLoader } from '../build/web.ts';
import { cache, ended, runBundler } from '../project.ts';
import { servePages } from '../servePages.ts';

/** A website that shows one of Keld's screens. */
const website = `<!doctype html>
  <meta name="viewport" content="width=device-width" />
  <body style="margin: 0">
    <div id="root" style="height: 100vh"></div>
    <script src="/keld.js"></script>
    <script>
      const { root, props } = window.start;
      keld.start(root, document.getElementById('root'), props);
    </script>
  </body>`;

/** Builds a page of `standins/speed` and serves it compressed. */
export async function publish(name: string) {
  // Each name has its own folder, such as `speed/bare` for `bare.tsx`, so builds that run at once
  // don't overwrite each other's output.
  const folder = path.join(cache, 'speed', path.parse(name).name);
  const building = runBundler(['export', '-p', 'web', '--dump-sourcemap', '--output-dir', folder], {
    env: { KELD_STANDINS: `speed/${name}`, KELD_SETTINGS: 'standins/speed/settings.ts' },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  if ((await ended(building)) !== 0) throw new Error(`${name} could not be built.`);
  if (name === 'keld.ts') {
    addLoader(folder);
    writeFileSync(path.join(folder, 'index.html'), website);
  }

  // Has to follow the writing of `index.html`, or that page would have no compressed copy.
  for (const file of globSync(`${folder}/**/*.{html,js}`)) {
    writeFileSync(`${file}.gz`, gzipSync(readFileSync(file)));
  }
  return { folder, origin: await servePages(folder) };
}

export type PublishedPage = Awaited<ReturnType<typeof publish>>;
