import {
  cpSync,
  globSync,
  mkdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { createRequire } from 'node:module';
import path from 'node:path';

import packageJson from '../../package.json' with { type: 'json' };
import { findRootScripts } from '../preloads.ts';
import { bundle, dist, sourceMaps } from './bundle.ts';
import { joinScripts } from './joinScripts.ts';

const babel = createRequire(import.meta.url)('@babel/core');

const folder = path.join(dist, 'web');
const maps = path.join(sourceMaps, 'web');

/** Builds the files for a web server: the scripts, `keld.js`, which loads them, and an example page. */
export async function buildWeb(commit: string) {
  for (const old of [folder, maps]) rmSync(old, { recursive: true, force: true });
  await bundle(commit, ['export', '-p', 'web', '--source-maps', '--output-dir', folder]);

  addLoader(folder);
  for (const name of globSync('_expo/**/*.js', { cwd: folder })) {
    const script = path.join(folder, name);
    writeFileSync(script, addKeldUrl(readFileSync(script, 'utf8')));
    const copy = path.join(maps, name); // the crash-report service needs the script with its map
    mkdirSync(path.dirname(copy), { recursive: true });
    cpSync(script, copy);
    renameSync(`${script}.map`, `${copy}.map`);
  }
}

/**
 * Shortens the hashes in the names of scripts. Names can't be compressed, and the first scripts contain
 * those of all others.
 */
function shortenNames(folder: string) {
  const shorten = (text: string) =>
    text.replace(/(?:__shared-[0-9a-f]{16}-)?([0-9a-f]{10})[0-9a-f]{22}(?=\.js)/g, '$1');
  for (const file of globSync(['_expo/**/*.{js,map}', 'index.html'], { cwd: folder })) {
    const old = path.join(folder, file);
    writeFileSync(old, shorten(readFileSync(old, 'utf8')));
    renameSync(old, path.join(folder, shorten(file)));
  }
}

/** Adds `keld.js`, which knows the scripts in the folder, and the example page. */
export function addLoader(folder: string) {
  shortenNames(folder);
  const { first, shared, roots } = findRootScripts(folder);
  for (const root of Object.keys(roots)) roots[root] = joinScripts(folder, roots[root]);
  cpSync(path.join(import.meta.dirname, 'page'), folder, { recursive: true });
  const loader = path.join(folder, 'keld.js');
  const text = readFileSync(loader, 'utf8');
  const built = JSON.stringify({ version: packageJson.version, first, shared, roots });
  const { code } = babel.transformSync(text.replace('/* from the build */ {}', built), {
    configFile: false,
    comments: false, // each new guest waits for this file
    compact: true,
  });
  writeFileSync(loader, code);
}

/**
 * The bundler writes URLs such as "/_expo/…", which browsers look up on the server of the page. The page
 * may be on another server, so this puts the URL of `keld.js` in front.
 */
const addKeldUrl = (script: string) =>
  script
    .replace(/"(\/(?:_expo|assets)\/[^"]+)"/g, '(keldUrl+"$1")')
    .replace(/^\/\/# sourceMappingURL=.*$/m, '');
