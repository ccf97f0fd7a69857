/*
 * Turns one source file into plain JavaScript for the library. Babel removes the types, runs the
 * React Compiler and compiles JSX, while a small plugin passes the path of each import to the
 * caller's `resolve`. The commit is then written into the code as a string.
 */
import { createRequire } from 'node:module';

import { root } from '../../project.ts';
import type { ResolveImport } from './modules.ts';

const babel = createRequire(import.meta.url)('@babel/core');

/**
 * Compiles a file to JavaScript. This includes the React Compiler, which Expo doesn't run on installed
 * packages.
 */
export function compile(file: string, resolve: ResolveImport, commit: string): string {
  const resolveImports = {
    visitor: {
      Program: {
        // Runs on exit, when imports that other plugins have added during the traversal are there
        // to be resolved too.
        exit(program: any) {
          program.traverse({
            'ImportDeclaration|ExportNamedDeclaration|ExportAllDeclaration'({ node }: any) {
              // `export const` has no source, so there is nothing to resolve.
              if (node.source) node.source = babel.types.stringLiteral(resolve(node.source.value));
            },
            CallExpression({ node }: any) {
              const [specifier] = node.arguments;
              const isImport = node.callee.type === 'Import' || node.callee.name === 'require';
              // A path that is computed at run time stays as it is.
              if (isImport && specifier.type === 'StringLiteral')
                specifier.value = resolve(specifier.value);
            },
          });
        },
      },
    },
  };
  const { code } = babel.transformFileSync(file, {
    cwd: root,
    configFile: false,
    presets: ['@babel/preset-typescript'],
    plugins: [
      ['babel-plugin-react-compiler', { target: '19', panicThreshold: 'none' }],
      ['@babel/plugin-transform-react-jsx', { runtime: 'automatic' }],
      ['./scripts/direct-imports.cjs', { isLibrary: true }],
      resolveImports,
    ],
  });
  return code.replace('process.env.EXPO_PUBLIC_COMMIT_HASH', `'${commit}'`);
}
