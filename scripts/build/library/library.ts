import { cpSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { text } from 'node:stream/consumers';

import { cache, root, run } from '../../project.ts';
import { dist } from '../bundle.ts';
import { compile } from './compile.ts';
import { filesOf, placeOf, walk } from './modules.ts';
import { readTypes, writeTypes } from './types.ts';

const folder = path.join(cache, 'library');

/** What an app has only one of, and so brings itself. */
const ofHosts = ['expo', 'react', 'react-dom', 'react-native'];

/**
 * Builds a package of the entries for projects of others, with the settings of this deployment. It is
 * plain JavaScript with types, and imports nothing but its own files and packages, so that they need
 * no set-up of ours.
 */
export async function buildLibrary(commit: string) {
  rmSync(folder, { recursive: true, force: true });
  const needed = walk((module, rename) => {
    const files = filesOf(module);
    if (!files.length) throw new Error(`There is no ${path.relative(root, module)}`);
    for (const file of files) {
      if (file.endsWith('.json')) save(placeOf(file), readFileSync(file, 'utf8'));
      else {
        const place = placeOf(file).replace(/(\.library)?\.tsx?$/, '.js');
        save(place, compile(file, rename, commit));
      }
    }
  });

  await writeTypes();
  walk((module, rename) => {
    if (!module.endsWith('.json')) save(`${placeOf(module)}.d.ts`, readTypes(module, rename));
  });

  const forTests = path.join(root, 'tests/unit');
  cpSync(path.join(import.meta.dirname, 'jest-preset.js'), path.join(folder, 'jest-preset.js'));
  cpSync(path.join(forTests, 'compiled.json'), path.join(folder, 'compiled.json'));
  cpSync(path.join(forTests, 'phone.js'), path.join(folder, 'jest-setup.js'));

  save('package.json', JSON.stringify(describe(needed), null, 2));
  // npm links a folder, and then its packages would come from here
  const packing = run('npm', ['pack', '--silent'], {
    cwd: folder,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const name = await text(packing.stdout!);
  if (!name) throw new Error('npm could not pack the library.');
  mkdirSync(dist, { recursive: true });
  renameSync(path.join(folder, name.trim()), path.join(dist, 'keld.tgz'));
}

function save(place: string, text: string) {
  const file = path.join(folder, place);
  mkdirSync(path.dirname(file), { recursive: true });
  writeFileSync(file, text);
}

const readJson = (file: string) => JSON.parse(readFileSync(path.join(root, file), 'utf8'));

/** Names the packages in the versions that we have, also those that they expect beside them. */
function describe(needed: Set<string>) {
  const { name, version, description, dependencies } = readJson('package.json');
  const installed = (name: string) => readJson(`node_modules/${name}/package.json`);
  for (const name of needed) {
    for (const peer of Object.keys(installed(name).peerDependencies ?? {})) {
      if (dependencies[peer]) needed.add(peer);
    }
  }
  const atLeast = (name: string) => `^${installed(name).version}`;
  const own = [...needed].filter(name => !ofHosts.includes(name));
  return {
    ...{ name, version, description },
    dependencies: Object.fromEntries(own.map(name => [name, dependencies[name] ?? atLeast(name)])),
    peerDependencies: Object.fromEntries(ofHosts.map(name => [name, atLeast(name)])),
  };
}
