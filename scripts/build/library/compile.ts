import { createRequire } from 'node:module';

import type { Rename } from './modules.ts';

const babel = createRequire(import.meta.url)('@babel/core');

/** Plain JavaScript from a file of ours. React's compiler runs now: hosts leave it out for packages. */
export function compile(file: string, rename: Rename, commit: string): string {
  const renameImports = {
    visitor: {
      Program: {
        exit(program: any) {
          program.traverse({
            'ImportDeclaration|ExportNamedDeclaration|ExportAllDeclaration'({ node }: any) {
              if (node.source) node.source = babel.types.stringLiteral(rename(node.source.value));
            },
            CallExpression({ node }: any) {
              const [name] = node.arguments;
              const isImport = node.callee.type === 'Import' || node.callee.name === 'require';
              if (isImport && name.type === 'StringLiteral') name.value = rename(name.value);
            },
          });
        },
      },
    },
  };
  const { code } = babel.transformFileSync(file, {
    configFile: false,
    presets: ['@babel/preset-typescript'],
    plugins: [
      ['babel-plugin-react-compiler', { target: '19', panicThreshold: 'none' }],
      ['@babel/plugin-transform-react-jsx', { runtime: 'automatic' }],
      ['./scripts/direct-imports.cjs', { isLibrary: true }],
      renameImports,
    ],
  });
  return code.replace('process.env.EXPO_PUBLIC_COMMIT_HASH', `'${commit}'`);
}
