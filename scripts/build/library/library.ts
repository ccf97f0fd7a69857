import { cpSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { text } from 'node:stream/consumers';

import { cache, root, run } from '../../project.ts';
import { dist } from '../bundle.ts';
import { compile } from './compile.ts';
import { filesOf, isAsset, pathInLibrary, visitModules } from './modules.ts';
import { readTypes, writeTypes } from './types.ts';

const folder = path.join(cache, 'library');

/** An app must not contain two versions of these, so the library uses those of the app. */
const peers = ['expo', 'react', 'react-dom', 'react-native'];

/**
 * Builds an npm package for other Expo projects, with the settings of this deployment. It contains
 * JavaScript and types. All imports are relative paths or packages, so the projects don't need our
 * configuration of Metro and TypeScript.
 */
export async function buildLibrary(commit: string) {
  rmSync(folder, { recursive: true, force: true });
  const imported = visitModules((module, resolve) => {
    const files = filesOf(module);
    if (!files.length) throw new Error(`There is no ${path.relative(root, module)}`);
    for (const file of files) {
      if (isAsset(file)) save(pathInLibrary(file), readFileSync(file));
      else {
        const name = pathInLibrary(file).replace(/(\.library)?\.tsx?$/, '.js');
        save(name, compile(file, resolve, commit));
      }
    }
  });

  await writeTypes();
  visitModules((module, resolve) => {
    if (!isAsset(module)) save(`${pathInLibrary(module)}.d.ts`, readTypes(module, resolve));
  });

  const testSetup = path.join(root, 'tests/unit');
  for (const name of ['jest-preset.js', 'jest-cleanup.js'])
    cpSync(path.join(import.meta.dirname, name), path.join(folder, name));
  cpSync(path.join(testSetup, 'compiled.json'), path.join(folder, 'compiled.json'));
  const setup = ['everywhere.js', 'phone.js'].map(name => readFileSync(path.join(testSetup, name)));
  save('jest-setup.js', setup.join('\n').replaceAll('../../packages/', './'));

  save('package.json', JSON.stringify(makePackageJson(imported), null, 2));
  // a package file, because npm would only link a folder, and use the packages of this repository
  const packing = run('npm', ['pack', '--silent'], {
    cwd: folder,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const name = await text(packing.stdout!);
  if (!name) throw new Error('npm could not pack the library.');
  mkdirSync(dist, { recursive: true });
  renameSync(path.join(folder, name.trim()), path.join(dist, 'keld.tgz'));
}

function save(name: string, content: string | Buffer) {
  const file = path.join(folder, name);
  mkdirSync(path.dirname(file), { recursive: true });
  writeFileSync(file, content);
}

const readJson = (file: string) => JSON.parse(readFileSync(path.join(root, file), 'utf8'));

/** The package.json, with the versions that we use. Includes peer dependencies of the packages. */
function makePackageJson(imported: Set<string>) {
  const { name, version, description, dependencies } = readJson('package.json');
  const installed = (name: string) => readJson(`node_modules/${name}/package.json`);
  for (const name of imported) {
    for (const peer of Object.keys(installed(name).peerDependencies ?? {})) {
      if (dependencies[peer]) imported.add(peer);
    }
  }
  const atLeast = (name: string) => `^${installed(name).version}`;
  const own = [...imported].filter(name => !peers.includes(name));
  return {
    name,
    version,
    description,
    dependencies: Object.fromEntries(own.map(name => [name, dependencies[name] ?? atLeast(name)])),
    peerDependencies: Object.fromEntries(peers.map(name => [name, atLeast(name)])),
  };
}
