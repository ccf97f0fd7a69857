const { readFileSync } = require('node:fs');
const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

/**
 * Two environment variables change what is bundled:
 * - KELD_SETTINGS is the path of a settings file. Default: that of the stand-ins or the example.
 * - KELD_STANDINS replaces `index.ts` with a page from `standins`, which loads Keld: the stand-in shell
 *   if it is "1", otherwise the named file, such as "speed/keld.ts".
 */
const { KELD_STANDINS } = process.env;
const withStandins = Boolean(KELD_STANDINS);
const standinsPage = KELD_STANDINS === '1' ? 'shell/index.ts' : KELD_STANDINS;
const settings =
  process.env.KELD_SETTINGS || `settings/${withStandins ? 'standins' : 'example'}.ts`;

const replaced = {
  '#settings': path.resolve(__dirname, settings),
  '#chatSdk': path.join(
    __dirname,
    withStandins ? 'standins/chatSdk/chatSdk.ts' : 'packages/chatClient/sendbird.ts',
  ),
  ...(withStandins && { './index.ts': path.join(__dirname, 'standins', standinsPage) }),
};

const standins = path.join(__dirname, 'standins') + path.sep;

/**
 * What the app never runs of some libraries, or small modules in its place: the folder of the library,
 * what it imports, and the module that it gets, if any.
 */
const replacements = {
  everywhere: [['@native-html', /^domutils$/, 'textContent.js']],
  browsers: [
    // the library imports all of React Native for it; on phones, React Native no longer has it
    ['@react-navigation/stack', /\/InteractionManager$/, 'InteractionManager.js'],
  ],
  phones: [
    ['@sentry', /^@sentry\/replay/], // records the pages of browsers
    ['react-native-qrcode-svg', /^react-native-svg\/css$/], // for logos that are SVG files
  ],
};

function findReplacement({ originModulePath }, name, platform) {
  const { everywhere, browsers, phones } = replacements;
  const found = [...everywhere, ...(platform === 'web' ? browsers : phones)].find(
    ([library, imported]) =>
      originModulePath.startsWith(path.join(__dirname, 'node_modules', library) + path.sep) &&
      imported.test(name),
  );
  if (!found) return undefined;
  const [, , file] = found;
  return file
    ? { type: 'sourceFile', filePath: path.join(__dirname, 'scripts/smaller', file) }
    : { type: 'empty' };
}

const config = getDefaultConfig(__dirname);
const isFromOutside = origin => path.dirname(origin) === __dirname && path.basename(origin) === '.';

config.resolver.resolveRequest = (context, name, platform) => {
  const isEntry = isFromOutside(context.originModulePath);
  const isWebEntry = isEntry && name === './index.ts' && platform === 'web';
  const filePath = replaced[name] ?? (isWebEntry && path.join(__dirname, 'browser.ts'));
  if (filePath && (name.startsWith('#') || isEntry)) return { type: 'sourceFile', filePath };

  const replacement = findReplacement(context, name, platform);
  if (replacement) return replacement;

  // only the source of the HTML renderer says which components it uses: its build imports all of them
  const isRenderer = platform === 'web' && name.startsWith('@native-html/');
  const mainFields = isRenderer ? ['react-native'] : context.mainFields;
  const resolution = context.resolveRequest({ ...context, mainFields }, name, platform);
  if (!withStandins && resolution.filePath?.startsWith(standins)) {
    throw new Error(`Stand-ins never ship: ${context.originModulePath} imports ${name}`);
  }
  return resolution;
};

// `direct-imports` uses both files to compile all others
config.cacheVersion = ['packages/kit/KitComponents.ts', 'scripts/direct-imports.cjs']
  .map(file => readFileSync(path.join(__dirname, file), 'utf8'))
  .join('');

module.exports = config;
