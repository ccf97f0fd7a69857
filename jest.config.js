/** Packages that jest has to compile: they contain ES modules or TypeScript. */
const compiled = require('./tests/unit/compiled.json');

/** Runs the unit tests for one platform. A `.test.ios.ts` file runs only for iOS. */
const onHost = host => ({
  preset: `jest-expo/${host}`,
  testPathIgnorePatterns: ['/node_modules/', '<rootDir>/(scripts|standins|tests)/'],
  modulePathIgnorePatterns: ['<rootDir>/.cache/', '<rootDir>/dist/'],
  resolver: 'react-native-reanimated/jest/resolver',
  setupFiles: [
    './tests/unit/everywhere.js',
    ...(host === 'web'
      ? ['./tests/unit/browser.js']
      : ['react-native-gesture-handler/jestSetup', './tests/unit/phone.js']),
  ],
  ...(host === 'web' && {
    moduleNameMapper: { '^react-native$': 'react-native-web/dist/index.js' },
  }),
  transform: { '\\.[jt]sx?$': ['<rootDir>/tests/unit/compile.cjs', { platform: host }] },
  transformIgnorePatterns: [
    `/node_modules/(?!(${compiled.join('|')})/)`,
    '/node_modules/react-native-reanimated/plugin/',
    '/node_modules/@react-native/babel-preset/',
  ],
});

// the first run on a machine compiles large packages in the middle of a test
module.exports = { projects: ['ios', 'android', 'web'].map(onHost), testTimeout: 120_000 };
