/** For projects that use the library. In their package.json: `"jest": { "preset": "keld" }`. */
const preset = require('jest-expo/jest-preset');

const compiled = require('./compiled.json');

module.exports = {
  ...preset,
  resolver: 'react-native-reanimated/jest/resolver',
  setupFiles: [
    ...preset.setupFiles,
    'react-native-gesture-handler/jestSetup',
    require.resolve('./jest-setup'),
  ],
  setupFilesAfterEnv: [...(preset.setupFilesAfterEnv ?? []), require.resolve('./jest-cleanup')],
  transformIgnorePatterns: [
    `/node_modules/(?!(keld|${compiled.join('|')})/)`,
    ...preset.transformIgnorePatterns.slice(1),
  ],
};
