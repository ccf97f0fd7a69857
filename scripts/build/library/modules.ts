import { existsSync } from 'node:fs';
import path from 'node:path';

import { root } from '../../project.ts';

/** A module is named here by its file without ending, since it may have a file for each platform. */

const packages = path.join(root, 'packages');

/** What hosts outside import. */
export const entries = ['auth', 'blocks', 'kit'].map(name => path.join(packages, name, 'index'));

const settings = path.resolve(root, process.env.KELD_SETTINGS || 'settings/example.ts');

const platforms = ['', '.ios', '.android', '.web'];

/** The files of a module: its own for the library, or those for all platforms. */
export function filesOf(module: string) {
  if (module.endsWith('.json')) return [module];
  const forLibrary = `${module}.library.ts`;
  if (existsSync(forLibrary)) return [forLibrary];
  return platforms
    .flatMap(platform => [`${module}${platform}.ts`, `${module}${platform}.tsx`])
    .filter(existsSync);
}

/** The module of ours that an import means, if it means one. */
function findModule(name: string, from: string) {
  if (name === '#settings') return settings.replace(/\.ts$/, '');
  if (!/^[~.]/.test(name)) return undefined;
  const module = path.resolve(path.dirname(from), name.replace(/^~/, packages));
  return filesOf(module).length ? module : path.join(module, 'index');
}

/** Where a module lies in the library: `packages/kit/…` as `kit/…`. */
export function placeOf(module: string) {
  const place = path.relative(packages, module);
  return place.startsWith('..') ? path.join('settings', path.basename(module)) : place;
}

/** Gives the name by which a module of the library imports what it imported here. */
export type Rename = (name: string) => string;

/** Goes through the entries and all that they import, and returns the packages among it. */
export function walk(visit: (module: string, rename: Rename) => void) {
  const needed = new Set<string>();
  const modules = new Set(entries);
  for (const module of modules) {
    visit(module, name => {
      const found = findModule(name, module);
      if (!found) {
        needed.add(/^(@[^/]+\/)?[^/]+/.exec(name)![0]);
        return name;
      }
      modules.add(found);
      const link = path.relative(path.dirname(placeOf(module)), placeOf(found));
      return (link.startsWith('.') ? link : `./${link}`).replaceAll(path.sep, '/');
    });
  }
  return needed;
}
