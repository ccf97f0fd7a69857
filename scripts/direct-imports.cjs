const { readFileSync } = require('node:fs');
const path = require('node:path');

const packageFile = file => path.join(__dirname, '../node_modules', file);

/** Indexes that would bring all they name into a browser's scripts, for the few things we take. */
const indexes = {
  '~/kit/KitComponents': path.join(__dirname, '../packages/kit/KitComponents.ts'),
  '@sentry/browser': packageFile('@sentry/browser/build/npm/esm/prod/index.js'),
  '@sentry/browser-utils': packageFile('@sentry/browser-utils/build/esm/index.js'),
  '@sentry/core': packageFile('@sentry/core/build/esm/index.js'),
  '@sentry/core/browser': packageFile('@sentry/core/build/esm/browser.js'),
};

/** A module of nothing but names for texts, three times as large as the code that reads a few. */
const constants = '@sentry/conventions/attributes';

/** What an index exports, by name: the file that holds it, and its name there. */
const readIndex = index =>
  Object.fromEntries(
    [...readFileSync(indexes[index], 'utf8').matchAll(/^export { (.+) } from '(.+)';$/gm)].flatMap(
      ([, names, from]) =>
        names.split(', ').map(pair => {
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

/**
 * In what is published, an import from one of these indexes leads to the file itself. A library
 * leaves the files of other packages to its hosts.
 */
module.exports = ({ types }, { isLibrary }) => ({
  visitor: {
    ImportDeclaration(declaration, { filename }) {
      const { source, specifiers } = declaration.node;
      if (isLibrary && !source.value.startsWith('~')) return;
      if (source.value === constants) {
        const texts = require(constants);
        const inPlace = ({ local, imported }) =>
          types.variableDeclarator(local, types.stringLiteral(texts[imported.name]));
        declaration.replaceWith(types.variableDeclaration('const', specifiers.map(inPlace)));
      }
      if (!indexes[source.value]) return;

      const found = specifiers.map(({ imported }) => imported && find(source.value, imported.name));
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
});
