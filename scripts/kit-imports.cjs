const { readFileSync } = require('node:fs');
const path = require('node:path');

const index = readFileSync(path.join(__dirname, '../packages/kit/KitComponents.ts'), 'utf8');
const files = Object.fromEntries(
  [...index.matchAll(/^export { (\w+) } from '\.\/(.+)';$/gm)].map(([, name, file]) => [
    name,
    file,
  ]),
);

/**
 * Screens take the kit's components from one index, which would bring all of them into the first
 * page of a browser. In what is published, each import leads to the component's own file.
 */
module.exports = ({ types }) => ({
  visitor: {
    ImportDeclaration(declaration) {
      const { source, specifiers } = declaration.node;
      if (source.value !== '~/kit/KitComponents') return;
      if (!specifiers.every(({ imported }) => files[imported.name])) return;
      declaration.replaceWithMultiple(
        specifiers.map(specifier =>
          types.importDeclaration(
            [specifier],
            types.stringLiteral(`~/kit/${files[specifier.imported.name]}`),
          ),
        ),
      );
    },
  },
});
