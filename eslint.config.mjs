/*
 * Sets the ESLint rules of the project: which package may import which, and which syntax, globals
 * and libraries are off limits where. The constants hold the restrictions as data, as import
 * zones, as selectors on the syntax tree or as names, together with the message that a developer
 * reads. The exported config then spreads them into entries by file pattern. Code that also runs
 * on phones gets the longest list, files named `.web.` a shorter one, and tests escape most of it.
 * A new package needs a place in `layers` before it can import from `packages`.
 */
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import importX from 'eslint-plugin-import-x';
import reactHooks from 'eslint-plugin-react-hooks';
import typescript from 'typescript-eslint';

/**
 * The packages, from those that all others build on to those that none needs. Each imports only from the
 * layers above its own, so packages of one layer don't know each other.
 */
const layers = [
  ['kit'], // components and tools, which know no services
  ['service'], // requests, which know no screens
  ['auth', 'listItems', 'places', 'player'],
  ['app', 'chatClient', 'upload'],
  ['bible', 'checkIn', 'events', 'giving', 'liveChat'],
  ['media'],
  ['blocks', 'mediaLists', 'mediaProgress', 'nativeShell'],
  ['chatCore', 'preCheck'],
  ['account', 'groups'],
  ['search'],
  ['chat'],
  ['cars', 'dev', 'kiosk', 'launch', 'mediaTab', 'nativeHeader', 'playerOverlay', 'schedule'],
];

/**
 * Builds one import zone for each package. The zone forbids everything under `packages` except the
 * package itself and the layers before its own, and `except` is relative to `from`. For `service`,
 * at depth 1, that leaves `./service` and `./kit`. For `auth`, at depth 2, it leaves `./auth`,
 * `./kit` and `./service`, but not `./player` from the same layer. `kit`, at depth 0, can import
 * only from itself.
 */
const onlyLayersAbove = layers.flatMap((layer, depth) =>
  layer.map(name => ({
    target: `./packages/${name}`,
    from: './packages',
    except: [name, ...layers.slice(0, depth).flat()].map(other => `./${other}`),
    message: `packages/${name} imports only from the layers above its own, which eslint.config.mjs lists.`,
  })),
);

/**
 * The pattern matches folders whose name is not in `layers`. This zone has no `except`, so a
 * package that nobody has listed can't import from any package, not even from its own files, and
 * the message says what to do.
 */
const needsLayer = {
  target: `./packages/!(${layers.flat().join('|')})/**`,
  from: './packages',
  message: 'Add this package to the layers in eslint.config.mjs.',
};

/**
 * Features that Hermes, the JavaScript engine on phones, doesn't support. Tests, type checks and builds
 * accept them, but the app would crash. Each entry is a selector and what to write instead.
 */
const lackingInHermes = [
  ['MemberExpression[property.name="toSorted"]', 'toSorted: copy, then sort ([...list].sort())'],
  [
    'MemberExpression[object.name="Array"][property.name="fromAsync"]',
    'Array.fromAsync: collect in a loop',
  ],
  ['Literal[regex.flags=/v/]', 'the regular-expression flag "v": use "u"'],
  [
    'NewExpression[callee.name="RegExp"] > Literal.arguments:nth-child(2)[value=/v/]',
    'the regular-expression flag "v": use "u"',
  ],
  [
    'MemberExpression[object.name="Intl"][property.name=/^(PluralRules|RelativeTimeFormat|ListFormat|Segmenter)$/]',
    'this part of Intl: use the translation texts',
  ],
].map(([selector, what]) => ({ selector, message: `Hermes lacks ${what}.` }));

/** What browsers have and phones lack. Only files for browsers may use it. */
const lackingOnPhones = [
  'MemberExpression[object.name="Intl"][property.name=/^(supportedValuesOf|Locale|DisplayNames)$/]',
  'MemberExpression[object.name="Response"][property.name="json"]',
  'MemberExpression[object.name="navigator"][property.name=/^(onLine|languages?)$/]',
  'MemberExpression[object.name=/blob$/i][property.name=/^(text|arrayBuffer|stream)$/]',
  'CallExpression[callee.property.name=/^(formatRange(ToParts)?|transfer(ToFixedLength)?)$/]',
  'BinaryExpression[operator="instanceof"][right.name="DOMException"]',
].map(selector => ({ selector, message: 'Phones lack this.' }));

/**
 * The selector looks at a string written directly as the first argument, and reports it unless it
 * starts with four digits, a hyphen and two digits. So `new Date('1/31/2027')` is reported and
 * `new Date('2027-01-31')` passes. The final dot needs one character, which leaves out an empty
 * string. Dates that come in variables are not seen.
 */
const onlyIsoDates = [
  'NewExpression[callee.name="Date"]',
  'CallExpression[callee.object.name="Date"][callee.property.name="parse"]',
].map(call => ({
  selector: `${call} > Literal.arguments:first-child[value=/^(?!\\d{4}-\\d\\d)./]`,
  message: 'Phones read only ISO dates, such as "2027-01-31T09:00:00Z".',
}));

/**
 * These are names of globals, for `no-restricted-globals`. The selectors above serve for members
 * of objects that phones do have, such as `Intl`.
 */
const globalsLackingOnPhones = [
  'crypto',
  'MessageChannel',
  'BroadcastChannel',
  'CompressionStream',
  'DecompressionStream',
  'Float16Array',
].map(name => ({ name, message: 'Phones lack this.' }));

/**
 * Matches `(?<=` and `(?<!` in the source of a regular expression. A named group such as
 * `(?<year>` passes, because another character follows the `<`.
 */
const lookbehind = {
  selector: 'Literal[regex.pattern=/\\(\\?<[!=]/]',
  message: 'Browsers from before 2023 refuse a script with a lookbehind.',
};

/** A network can answer with these statuses in the service's place. */
const ownStatuses = {
  selector: [
    'BinaryExpression > Literal[raw=/^40[134]$/]',
    'ArrayExpression > Literal[raw=/^40[134]$/]',
    'SwitchCase > Literal[raw=/^40[134]$/]',
  ].join(),
  message: 'Ask the functions of `kit/utilities/failures.ts` what a failure means.',
};

/**
 * Finds an object literal that is spread directly, as in `{...{ a: 1 }}` or `<View {...{ a: 1 }}
 * />`. A conditional spread such as `...(isWeb && { a: 1 })` passes, since the child of the spread
 * is then a logical expression.
 */
const literalSpreads = ['JSXSpreadAttribute', 'ObjectExpression > SpreadElement'].map(spread => ({
  selector: `${spread} > ObjectExpression`,
  message: 'Write the properties out: a spread hides those that the target does not have.',
}));

const neverShips = { regex: 'standins/', message: 'Stand-ins never ship.' };
/**
 * With `importNames`, only this one export is refused, and the rest of `react` stays free to
 * import.
 */
const reactLazy = {
  name: 'react',
  importNames: ['lazy'],
  message: 'Use `loadOnUse` from the kit: `lazy` never recovers from a lost connection.',
};
const navigationContainer = {
  name: '@react-navigation/native',
  importNames: ['NavigationContainer'],
  message: 'Use `PageContainer` from the kit: Android’s back button needs it.',
};

/**
 * The entry for `packages/kit/storage` leaves this pattern out, because the code there has to
 * import these libraries itself.
 */
const deviceStorage = {
  regex: '^(@react-native-async-storage/async-storage|expo-secure-store)$',
  message: 'Store it through packages/kit/storage, under a key of storedKeys.ts.',
};
const chatSdk = {
  regex: '^@sendbird/chat',
  message: 'Use packages/chatClient, which stand-ins can replace.',
};

/**
 * Applies inside `packages` too, so a package can't import its own index file either.
 */
const noIndexFiles = {
  target: './packages',
  from: './packages/*/index.ts',
  message: 'This index file is for other projects. Import from the file that defines it.',
};

/**
 * When several entries match a file, the last one that sets a rule replaces its options; lists are
 * not merged. That is why `literalSpreads` and `noIndexFiles` come back in later entries, and why
 * the two last entries repeat the bans that they keep. Anything added to a rule in one entry has
 * to be added to the later entries for the same files as well. The order of the entries matters
 * for the same reason: the exceptions for storage and chat must follow the general entry.
 */
export default typescript.config(
  { ignores: ['.cache/', '.expo/', 'dist/', 'standins/services/media-files/'] },
  typescript.configs.recommended,
  reactHooks.configs.flat['recommended-latest'],
  {
    linterOptions: { reportUnusedDisableDirectives: 'error' },
    plugins: { 'import-x': importX },
    settings: {
      'import-x/extensions': ['.ts', '.tsx', '.mjs', '.js'],
      'import-x/resolver-next': [
        createTypeScriptImportResolver({
          extensions: ['.ts', '.tsx', '.web.ts', '.web.tsx', '.mjs', '.js', '.json'],
        }),
      ],
    },
    rules: {
      'import-x/no-cycle': 'error',
      'import-x/order': [
        'error',
        {
          groups: ['builtin', 'external', 'internal', ['parent', 'sibling', 'index']],
          pathGroups: [
            { pattern: '#**', group: 'internal', position: 'before' },
            { pattern: '#**/**', group: 'internal', position: 'before' },
            { pattern: '~/**', group: 'internal' },
          ],
          pathGroupsExcludedImportTypes: ['builtin'],
          'newlines-between': 'always',
          alphabetize: { order: 'asc', caseInsensitive: true },
        },
      ],
      'import-x/no-restricted-paths': ['error', { zones: [noIndexFiles] }],
      // the shell may send any data in launch properties and events
      '@typescript-eslint/no-explicit-any': 'off',
      '@typescript-eslint/no-non-null-assertion': 'off',
      // the phone version of a function may ignore an argument that the browser version needs
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@typescript-eslint/no-require-imports': 'off',
      'no-restricted-syntax': ['error', ...literalSpreads],
    },
  },
  {
    files: ['index.ts', 'commonModules*.ts', 'packages/**', 'settings/**'],
    ignores: ['**/*.test.*'],
    rules: {
      'no-restricted-syntax': [
        'error',
        ...literalSpreads,
        ...lackingInHermes,
        lookbehind,
        ownStatuses,
      ],
      'no-restricted-imports': [
        'error',
        { paths: [reactLazy, navigationContainer], patterns: [neverShips, deviceStorage, chatSdk] },
      ],
    },
  },
  {
    files: ['index.ts', 'commonModules*.ts', 'packages/**', 'settings/**'],
    ignores: ['**/*.test.*', '**/*.web.*'],
    rules: {
      'no-restricted-syntax': [
        'error',
        ...literalSpreads,
        ...lackingInHermes,
        ...lackingOnPhones,
        ...onlyIsoDates,
        lookbehind,
        ownStatuses,
      ],
      'no-restricted-globals': ['error', ...globalsLackingOnPhones],
    },
  },
  {
    files: ['packages/**'],
    ignores: ['**/*.test.*', 'packages/*/index.ts'],
    rules: {
      'import-x/no-restricted-paths': [
        'error',
        { zones: [noIndexFiles, needsLayer, ...onlyLayersAbove] },
      ],
    },
  },
  {
    files: ['packages/kit/storage/**'],
    rules: { 'no-restricted-imports': ['error', { paths: [reactLazy], patterns: [neverShips] }] },
  },
  {
    files: ['packages/chatClient/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        { paths: [reactLazy], patterns: [neverShips, deviceStorage] },
      ],
    },
  },
);
