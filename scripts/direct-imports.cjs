const { readFileSync } = require('node:fs');
const path = require('node:path');

const packageFile = file => path.join(__dirname, '../node_modules', file);

/** Index files. Importing one component from them would add all the others to the bundle, too. */
const indexes = {
  '~/kit/KitComponents': path.join(__dirname, '../packages/kit/KitComponents.ts'),
  '@sentry/browser': packageFile('@sentry/browser/build/npm/esm/prod/index.js'),
  '@sentry/browser-utils': packageFile('@sentry/browser-utils/build/esm/index.js'),
  '@sentry/core': packageFile('@sentry/core/build/esm/index.js'),
  '@sentry/core/browser': packageFile('@sentry/core/build/esm/browser.js'),
  '@tanstack/query-core': packageFile('@tanstack/query-core/build/modern/index.js'),
  '@tanstack/react-query': packageFile('@tanstack/react-query/build/modern/index.js'),
  'react-i18next': packageFile('react-i18next/dist/es/index.js'),
  ramda: packageFile('ramda/es/index.js'),
  htmlparser2: packageFile('htmlparser2/dist/esm/index.js'),
};

/** A large module with thousands of string constants, of which the SDK uses a few. */
const constants = '@sentry/conventions/attributes';

/** Some index files import everything first, and export it at the end. */
const indexLine = /^(?:export|import) (?:{ (.+) }|\*) from ['"](.+)['"];$/gm;

/** For every name that an index file exports: the file that defines it, and its name there. */
const readIndex = index =>
  Object.fromEntries(
    [...readFileSync(indexes[index], 'utf8').matchAll(indexLine)].flatMap(([, names, from]) =>
      (names?.split(', ') ?? Object.keys(readIndex(from))).map(pair => {
        const [name, exported = name] = pair.split(' as ');
        return [exported, { name, from }];
      }),
    ),
  );

const exportsOf = {};

function find(index, exported) {
  exportsOf[index] ??= readIndex(index);
  const found = exportsOf[index][exported];
  if (!found) return undefined;
  if (indexes[found.from]) return find(found.from, found.name);
  return { name: found.name, file: path.join(path.dirname(indexes[index]), found.from) };
}

const withoutExtension = file => file.replace(/\.\w+$/, '');
const unwanted = [
  ...Object.values(indexes),
  require.resolve(constants),
  // `metro.config.js` and Expo replace these
  packageFile('domutils/lib/esm/index.js'),
  packageFile('react-native-web/dist/index.js'),
].map(withoutExtension);

/**
 * A Babel plugin for releases. It imports from the file that defines a component, not from the index.
 * A web build fails if an index is bundled all the same, as after an update of a library.
 *
 * With `isLibrary` it changes only the imports of our own index.
 */
module.exports = ({ types, caller }, { isLibrary }) => {
  const isForWeb = caller(bundler => bundler?.platform === 'web');
  return {
    visitor: {
      Program(_program, { filename }) {
        if (!isForWeb || !unwanted.includes(withoutExtension(filename))) return;
        throw new Error(
          'This file would add all that it exports to the bundle. Find the import that ' +
            'scripts/direct-imports.cjs could not replace.',
        );
      },
      ImportDeclaration(declaration, { filename }) {
        const { source, specifiers } = declaration.node;
        if (isLibrary && !source.value.startsWith('~')) return;
        if (source.value === constants) {
          const values = require(constants);
          const toConstant = ({ local, imported }) =>
            types.variableDeclarator(local, types.stringLiteral(values[imported.name]));
          declaration.replaceWith(types.variableDeclaration('const', specifiers.map(toConstant)));
        }
        if (!indexes[source.value]) return;

        const found = specifiers.map(
          ({ imported }) => imported && find(source.value, imported.name),
        );
        if (!found.every(Boolean)) return;
        declaration.replaceWithMultiple(
          found.map(({ name, file }, index) => {
            const relative = path.relative(path.dirname(filename), file).replaceAll(path.sep, '/');
            return types.importDeclaration(
              [types.importSpecifier(specifiers[index].local, types.identifier(name))],
              types.stringLiteral(relative.startsWith('.') ? relative : `./${relative}`),
            );
          }),
        );
      },
    },
  };
};
