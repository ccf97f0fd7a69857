/**
 * Compiles files for jest. Babel, which builds the app, would take most of the time of the unit tests.
 */
const { createHash } = require('node:crypto');
const { readFileSync } = require('node:fs');

const { transformSync, version } = require('@swc/core');

const hash = (...parts) => createHash('sha256').update(parts.join('\0')).digest('hex');

const ownVersion = hash(readFileSync(__filename), version);

function chooseSyntax(source, file) {
  if (/\.tsx?$/.test(file)) return { syntax: 'typescript', tsx: file.endsWith('x') };
  if (!/@(no)?flow/.test(source)) return { syntax: 'ecmascript', jsx: true };
  return { syntax: 'flow', jsx: true, all: true, components: true, enums: true };
}

/** Only Babel can compile worklets: functions that run in the thread of the animations. */
function compileWorklets(source, file, platform) {
  const caller = { name: 'metro', bundler: 'jest', platform };
  const options = { filename: file, caller, sourceMaps: 'inline' };
  return require('@babel/core').transformSync(source, options).code;
}

exports.createTransformer = ({ platform }) => ({
  getCacheKey: (source, file, { configString }) => hash(ownVersion, configString, file, source),
  process(source, file) {
    const isPackage = file.includes('node_modules');
    const hasWorklets = !isPackage && /'(worklet|react-native-reanimated)'/.test(source);
    const { code, map } = transformSync(
      hasWorklets ? compileWorklets(source, file, platform) : source,
      {
        filename: file,
        swcrc: false,
        sourceMaps: true,
        env: {
          targets: { node: process.versions.node },
          // some packages import each other in a circle, which works only with `var`
          include: isPackage ? ['transform-block-scoping'] : [],
        },
        jsc: {
          parser: chooseSyntax(source, file),
          transform: {
            hidden: { jest: true }, // moves `jest.mock` above the imports
            react: { runtime: 'automatic' },
            useDefineForClassFields: false, // a field that has only a type is none
            optimizer: { globals: { envs: { EXPO_OS: JSON.stringify(platform) } } },
          },
        },
        module: { type: 'commonjs' },
      },
    );
    // lets `jest.spyOn` replace exported functions
    return { code: code.replace(/enumerable: true,(?=\s+get\b)/g, '$& configurable: true,'), map };
  },
});
