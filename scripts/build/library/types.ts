import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { cache, ended, root, runTool } from '../../project.ts';
import { entries, type Rename } from './modules.ts';

const folder = path.join(cache, 'types');

/** Where React Native keeps some of its types, without exporting them. */
const inside = 'react-native/types_generated/*';

/** Has TypeScript describe the entries and all that they import. */
export async function writeTypes() {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(cache, { recursive: true });
  const extended = path.join(root, 'tsconfig.json');
  const { paths } = JSON.parse(readFileSync(extended, 'utf8')).compilerOptions;
  const config = path.join(cache, 'types.json');
  writeFileSync(
    config,
    JSON.stringify({
      extends: extended,
      compilerOptions: {
        ...{ noEmit: false, declaration: true, emitDeclarationOnly: true, noCheck: true },
        ...{ outDir: folder, rootDir: root, baseUrl: root },
        paths: { ...paths, [inside]: [`./node_modules/${inside}`] },
      },
      include: [],
      files: [...entries.map(entry => `${entry}.ts`), path.join(root, 'packages/globals.d.ts')],
    }),
  );
  // it fails when it can't describe a module, which matters only if an entry needs its types
  await ended(runTool('typescript/bin/tsc', ['-p', config], { stdio: 'ignore' }));
}

export function readTypes(module: string, rename: Rename) {
  const name = path.relative(root, module);
  const file = path.join(folder, `${name}.d.ts`);
  if (!existsSync(file)) {
    throw new Error(`Write a type for what ${name} exports: TypeScript can't, and hosts need it.`);
  }
  return readFileSync(file, 'utf8')
    .replace(/^import '.+';$/gm, '')
    .replace(
      /(from |import\()(['"])(.+?)\2/g,
      (_, before, quote, name) => `${before}${quote}${rename(name)}${quote}`,
    );
}
