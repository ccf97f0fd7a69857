import {
  cpSync,
  globSync,
  mkdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import path from 'node:path';

import { bundle, dist, sourceMaps } from './bundle.ts';

const folder = path.join(dist, 'web');
const maps = path.join(sourceMaps, 'web');

/** Builds what a web server hands out: Keld's scripts, and a page that shows how to use them. */
export async function buildWeb(commit: string) {
  for (const old of [folder, maps]) rmSync(old, { recursive: true, force: true });
  await bundle(commit, ['export', '-p', 'web', '--source-maps', '--output-dir', folder]);

  for (const script of globSync('_expo/**/*.js', { cwd: folder })) {
    const file = path.join(folder, script);
    writeFileSync(file, findBeside(readFileSync(file, 'utf8')));
    const copy = path.join(maps, script); // the service wants both
    mkdirSync(path.dirname(copy), { recursive: true });
    cpSync(file, copy);
    renameSync(`${file}.map`, `${copy}.map`);
  }

  const page = readFileSync(path.join(folder, 'index.html'), 'utf8');
  const scripts = [...page.matchAll(/<script src="([^"]+)"/g)].map(([, address]) => address);
  cpSync(path.join(import.meta.dirname, 'page'), folder, { recursive: true });
  const loader = path.join(folder, 'keld.js');
  const text = readFileSync(loader, 'utf8');
  writeFileSync(loader, text.replace('/* scripts */ []', JSON.stringify(scripts)));
}

/**
 * Lets a script find other scripts, and pictures, where `keld.js` lies: the page that includes it may
 * belong to another site.
 */
const findBeside = (script: string) =>
  script
    .replace(/"(\/(?:_expo|assets)\/[^"]+)"/g, '(keldAddress+"$1")')
    .replace(/^\/\/# sourceMappingURL=.*$/m, '');
