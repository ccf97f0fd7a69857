/*
 * Tests how the URLs and keys follow from the settings, the host's values and the current
 * environment. The module under test computes most of its values while it loads, so `load` gives
 * each test a fresh copy with settings of its own.
 */
import type { Settings } from '../../settings/Settings';

const settings: Settings = jest.requireActual('#settings').default;
const hostsOf = (name: string) =>
  Object.fromEntries(
    Object.keys(settings.hosts.dev).map(host => [host, `https://${host}.${name}.test`]),
  );

jest.mock('#settings', () => ({ __esModule: true, default: {} }));

function load(values: Partial<Settings['values']> = {}) {
  const testSettings = {
    ...settings,
    hosts: { dev: hostsOf('dev'), stage: hostsOf('stage'), prod: hostsOf('prod') },
    values: { ...settings.values, SENTRY_DIST: '', ...values },
  };
  // Without the reset, `require` would return the copy of the previous test with its old settings.
  // `doMock` must come before `require`, and unlike `mock` it isn't hoisted, so it can use
  // `testSettings`.
  jest.resetModules();
  jest.doMock('#settings', () => ({ __esModule: true, default: testSettings }));
  return require('./environment') as typeof import('./environment');
}

test('setEnvValue changes the URLs and keys of getEnvironment', () => {
  const environment = load({
    BUILD_ENV: 'dev',
    DEV_UNLEASH_CLIENT_KEY: 'd',
    PROD_UNLEASH_CLIENT_KEY: 'p',
  });
  expect(environment.getEnvironment()).toMatchObject({
    mediaService: 'https://coreApi.dev.test/media/v1',
    analyticsService: 'https://analytics.prod.test/api/v1',
    unleashClientKey: 'd',
  });

  environment.setEnvValue('prod');
  expect(environment.ENV).toBe('prod');
  expect(environment.getEnvironment()).toMatchObject({
    mediaService: 'https://coreApi.prod.test/media/v1',
    webAppHost: 'https://publicSite.prod.test',
    unleashClientKey: 'p',
  });

  // The name isn't checked when it is set; an unknown one leads to an empty object.
  environment.setEnvValue('qa');
  expect(environment.getEnvironment()).toEqual({});
});

test('takes values from the host where those of the build are empty', () => {
  Object.assign(globalThis, {
    keldEnvironment: { SENTRY_ENABLED: 'true', GOOGLE_MAPS_KEY: 'host' },
  });
  // The host's values must be there before this line. They can go right after it, since the module
  // has already taken its reference.
  const environment = load({ SENTRY_ENABLED: '', GOOGLE_MAPS_KEY: 'build' });
  Object.assign(globalThis, { keldEnvironment: undefined });

  expect(environment.isSentryEnabled).toBe(true);
  expect(environment.getEnvValue('GOOGLE_MAPS_KEY')).toBe('build');
});

test('a page on localhost uses its own origin as the web app, except in "stage"', () => {
  const environment = load({ BUILD_ENV: 'dev' });
  const { hostPlatform } = require('./host');
  const isWeb = hostPlatform === 'web';

  expect(environment.IS_LOCALHOST).toBe(isWeb);
  expect(environment.SENTRY_DIST_VALUE).toBe(`${hostPlatform}-dev`);
  expect(environment.getEnvironment().webAppHost).toBe(
    isWeb ? 'http://localhost' : 'https://webApp.dev.test',
  );
  environment.setEnvValue('stage');
  expect(environment.getEnvironment().webAppHost).toBe('https://webApp.stage.test');
});
