jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

// The real client polls its server, and jest would never end. Without it all feature flags are off.
// A test can pass its own client to `FeatureFlagProvider`.
jest.mock('../../packages/kit/featureFlags/client', () => ({}));
