import { globSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';

type Imports = Record<string, string[]>;

/** How the bundler writes a line of the table of roots in `index.ts`, without the spaces. */
const rootLoader = /(\w+):async\(\)=>\(await \w+\(\w+\[\d+\]\)\(\w+\[(\d+)\],\w+\.paths\)\)/g;

/**
 * The scripts that a browser needs for each root, by its name, the largest first. Without this list
 * it learns of them one after the other, from the scripts that it has loaded already.
 */
export function findRootScripts(folder: string): Record<string, string[]> {
  const texts = Object.fromEntries(
    globSync('_expo/**/*.js', { cwd: folder }).map(file => [
      `/${file.replaceAll(path.sep, '/')}`,
      readFileSync(path.join(folder, file), 'utf8'),
    ]),
  );
  const found = Object.entries(texts).find(([, text]) => text.search(rootLoader) >= 0);
  if (!found) throw new Error('The published scripts hold no table of roots.');

  const [file, text] = found;
  const loaders = [...text.matchAll(rootLoader)];
  // behind each module stand the modules that it imports, and the scripts that these need
  const [, imported] = /\},\d+,(\{"0":.*\})\);$/m.exec(text.slice(loaders.at(-1)!.index))!;
  const { paths, ...modules } = JSON.parse(imported) as { paths: Imports } & Record<string, number>;

  const common = Object.values(texts)
    .flatMap(text => [...text.matchAll(/"paths":(\{.*?\})\}/g)])
    .flatMap(([, paths]) => Object.values(JSON.parse(paths) as Imports))
    .filter(scripts => scripts.includes(file))
    .toSorted((a, b) => a.length - b.length)[0];

  const sizeOf = (script: string) => statSync(path.join(folder, script)).size;
  return Object.fromEntries(
    loaders.map(([, root, index]) => [
      root,
      [...new Set([...common, ...paths[modules[index]]])].toSorted((a, b) => sizeOf(b) - sizeOf(a)),
    ]),
  );
}

/** Lets the published page load the scripts of a root at once. */
export function preloadRoot(folder: string, root: string) {
  const page = path.join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const link = (script: string, priority: string) =>
    `<link rel="preload" as="script" href="${script}" fetchpriority="${priority}" />`;
  const links = [
    // these begin to ask the services for the first screen, so nothing may hold them up
    ...[...html.matchAll(/<script src="([^"]+)"/g)].map(([, script]) => link(script, 'high')),
    ...findRootScripts(folder)[root].map(script => link(script, 'low')),
  ];
  writeFileSync(page, html.replace('</head>', `${links.join('')}</head>`));
}
