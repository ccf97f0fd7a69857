jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

// features are off until a test hands `FeatureFlagProvider` a client; the real one asks for ever
jest.mock('../../packages/kit/featureFlags/client', () => ({}));
