import { globSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';

import { preloadRoot } from '../preloads.ts';
import { cache, ended, runBundler } from '../project.ts';
import { servePages } from '../servePages.ts';

/** Builds a page of `standins/speed` and serves it compressed. Preloads the scripts of `firstRoot`. */
export async function publish(name: string, firstRoot?: string) {
  const folder = path.join(cache, 'speed', path.parse(name).name);
  const building = runBundler(['export', '-p', 'web', '--dump-sourcemap', '--output-dir', folder], {
    env: { KELD_STANDINS: `speed/${name}`, KELD_SETTINGS: 'standins/speed/settings.ts' },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  if ((await ended(building)) !== 0) throw new Error(`${name} could not be built.`);
  if (firstRoot) preloadRoot(folder, firstRoot);

  for (const file of globSync(`${folder}/**/*.{html,js}`)) {
    writeFileSync(`${file}.gz`, gzipSync(readFileSync(file)));
  }
  return { folder, origin: await servePages(folder) };
}

export type PublishedPage = Awaited<ReturnType<typeof publish>>;
