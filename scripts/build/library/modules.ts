import { existsSync } from 'node:fs';
import path from 'node:path';

import { root } from '../../project.ts';

/**
 * In this folder, a module is a file path without extension, because a module can have one file for
 * each platform: `loadSdk.ts` and `loadSdk.web.ts`.
 */

const packages = path.join(root, 'packages');

/** The modules that other projects import. */
export const entries = ['auth', 'blocks', 'giving', 'kit', 'media'].map(name =>
  path.join(packages, name, 'index'),
);

const settings = path.resolve(root, process.env.KELD_SETTINGS || 'settings/example.ts');

const platforms = ['', '.ios', '.android', '.web'];

/** Whether a module is data or a film, which the library contains unchanged. */
export const isAsset = (module: string) => /\.(json|mp4)$/.test(module);

/** The files of a module. If there is a `.library.ts` file, the library uses only that one. */
export function filesOf(module: string) {
  if (isAsset(module)) return [module];
  const forLibrary = `${module}.library.ts`;
  if (existsSync(forLibrary)) return [forLibrary];
  return platforms
    .flatMap(platform => [`${module}${platform}.ts`, `${module}${platform}.tsx`])
    .filter(existsSync);
}

/** Resolves an import. Returns nothing for a package from `node_modules`. */
function findModule(specifier: string, from: string) {
  if (specifier === '#settings') return settings.replace(/\.ts$/, '');
  if (specifier === '#chatSdk') return path.join(packages, 'chatClient/sendbird');
  if (!/^[~.]/.test(specifier)) return undefined;
  const module = path.resolve(path.dirname(from), specifier.replace(/^~/, packages));
  return filesOf(module).length ? module : path.join(module, 'index');
}

/** The path of a module in the library: `packages/kit/…` becomes `kit/…`. */
export function pathInLibrary(module: string) {
  const inPackages = path.relative(packages, module);
  return inPackages.startsWith('..') ? path.join('settings', path.basename(module)) : inPackages;
}

/** Returns the new specifier of an import: a relative path, or the name of a package. */
export type ResolveImport = (specifier: string) => string;

/**
 * Visits the entries and all modules that they import. Every visit has to resolve the imports of its
 * module, so that these are visited, too. Returns the names of all imported packages.
 */
export function visitModules(visit: (module: string, resolve: ResolveImport) => void) {
  const imported = new Set<string>();
  const modules = new Set(entries);
  for (const module of modules) {
    visit(module, specifier => {
      const found = findModule(specifier, module);
      if (!found) {
        imported.add(/^(@[^/]+\/)?[^/]+/.exec(specifier)![0]);
        return specifier;
      }
      modules.add(found);
      const link = path.relative(path.dirname(pathInLibrary(module)), pathInLibrary(found));
      return (link.startsWith('.') ? link : `./${link}`).replaceAll(path.sep, '/');
    });
  }
  return imported;
}
