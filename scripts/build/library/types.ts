import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { cache, ended, root, runTool } from '../../project.ts';
import { entries, type ResolveImport } from './modules.ts';

const folder = path.join(cache, 'types');

/** Some types of React Native are in this folder, which the package doesn't export. */
const hiddenTypes = 'react-native/types_generated/*';

/** Writes the type declarations of the entries and of all modules that they import. */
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
        noEmit: false,
        declaration: true,
        emitDeclarationOnly: true,
        noCheck: true,
        outDir: folder,
        rootDir: root,
        baseUrl: root,
        paths: { ...paths, [hiddenTypes]: [`./node_modules/${hiddenTypes}`] },
      },
      include: [],
      files: [...entries.map(entry => `${entry}.ts`), path.join(root, 'packages/globals.d.ts')],
    }),
  );
  // TypeScript skips a file if it can't write its types. `readTypes` notices if we need that file.
  await ended(runTool('typescript/bin/tsc', ['-p', config], { stdio: 'ignore' }));
}

export function readTypes(module: string, resolve: ResolveImport) {
  const name = path.relative(root, module);
  const file = path.join(folder, `${name}.d.ts`);
  if (!existsSync(file)) {
    throw new Error(`Add type annotations to the exports of ${name}: TypeScript can't infer them.`);
  }
  return readFileSync(file, 'utf8')
    .replace(/^import '.+';$/gm, '')
    .replace(
      /(from |import\()(['"])(.+?)\2/g,
      (_, before, quote, specifier) => `${before}${quote}${resolve(specifier)}${quote}`,
    );
}
