import { globSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';

type Imports = Record<string, string[]>;

/**
 * What a module imports: the ids of the modules, and in `paths` the scripts of those that it loads with
 * `import()`. The bundler writes this at the end of each module that has an `import()`.
 */
function readImports(text: string, moduleId = '\\d+') {
  const [, imports = '{}'] =
    new RegExp(`\\},${moduleId},(\\{"0":.*\\})\\);$`, 'm').exec(text) ?? [];
  const { paths = {}, ...modules } = JSON.parse(imports);
  return { paths: paths as Imports, modules: modules as Record<string, number> };
}

/** A line of the table `roots` in `index.ts`, as the bundler writes it. */
const rootLoader = /(\w+):async\(\)=>\(await \w+\(\w+\[\d+\]\)\(\w+\[(\d+)\],\w+\.paths\)\)/g;

/**
 * The scripts of a published page: the first ones, those that all roots share, and those of each root
 * by its name, the largest first. A page that preloads them gets them at once. Otherwise the browser
 * finds most of them only after it has run the first ones.
 */
export function findRootScripts(folder: string) {
  const html = readFileSync(path.join(folder, 'index.html'), 'utf8');
  const first = [...html.matchAll(/<script src="([^"]+)"/g)].map(([, script]) => script);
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
  const { paths, modules } = readImports(text.slice(loaders.at(-1)!.index));

  const shared = first
    .flatMap(script => [...texts[script].matchAll(/"paths":(\{.*?\})\}/g)])
    .flatMap(([, paths]) => Object.values(JSON.parse(paths) as Imports))
    .filter(scripts => scripts.includes(file))
    .toSorted((a, b) => a.length - b.length)[0];

  const sizeOf = (script: string) => statSync(path.join(folder, script)).size;
  const allTexts = Object.values(texts).join('\n');
  const roots = Object.fromEntries(
    loaders.map(([, root, index]) => {
      const id = modules[index];
      // a root needs at once what its own module loads with `import()`
      const imported = Object.values(readImports(allTexts, String(id)).paths);
      const scripts = [...new Set([paths[id], ...imported].flat())]
        .filter(script => !shared.includes(script))
        .toSorted((a, b) => sizeOf(b) - sizeOf(a));
      return [root, scripts];
    }),
  );
  return { first, shared, roots };
}
