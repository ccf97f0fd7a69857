jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-keyboard-controller', () =>
  require('react-native-keyboard-controller/jest'),
);
jest.mock('react-native-webview', () => ({ WebView: () => null }));
jest.mock('@react-native-community/datetimepicker', () => ({
  __esModule: true,
  default: 'DateTimePicker',
  DateTimePickerAndroid: { open: jest.fn() },
}));

// Node's own `navigator` has locks, which phones lack. All test files of a process would share them.
Object.defineProperty(globalThis, 'navigator', { value: { product: 'ReactNative' } });

// React Native expects promises here. The mock of jest-expo still uses callbacks.
const image = {
  prefetchImage: async () => true,
  getSize: async () => [320, 240],
  getSizeWithHeaders: async () => ({ width: 320, height: 240 }),
};
Object.defineProperty(require('react-native').NativeModules, 'ImageLoader', {
  configurable: true,
  get: () => image,
});

const settings = { AppleLocale: 'en_US' };
require('react-native').NativeModules.SettingsManager = {
  getConstants: () => ({ settings }),
  setValues: values => Object.assign(settings, values),
};

// jest-expo lacks mocks of some sensors
jest.mock('expo-sensors', () => ({
  Accelerometer: { setUpdateInterval() {}, addListener: () => ({ remove() {} }) },
}));
