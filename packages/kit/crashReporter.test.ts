/**
 * Checks when the crash reporter starts its SDK and what its hooks remove from a report. One mock
 * stands in for both the native and the browser SDK, so the tests work with whichever is loaded.
 * They share `mockEnabled` and run in order: the first needs it to be off at the start and turns
 * it on halfway.
 */
const mockSdk = { init: jest.fn(), captureException: jest.fn(), setTag: jest.fn() };
jest.mock('@sentry/react-native', () => mockSdk);
jest.mock('@sentry/browser', () => mockSdk);

let mockEnabled = false;
jest.mock('./environment', () => ({
  ENV: 'prod',
  SENTRY_DIST_VALUE: 'ios-prod',
  // A getter, so that each access sees the current `mockEnabled` instead of a copy from loading
  // time.
  get isSentryEnabled() {
    return mockEnabled;
  },
}));

// missing in jsdom
Object.assign(globalThis, {
  PerformanceObserver: class {
    observe() {}
    disconnect() {}
  },
});

test('reports errors only while crash reporting is enabled', async () => {
  // Required here because an import would run before `mockSdk` and `mockEnabled` have their
  // values.
  const { init, logError } = require('./crashReporter') as typeof import('./crashReporter');
  // Gives work that goes on after `init` and `logError` return 50 ms to finish.
  const settled = () => new Promise(resolve => setTimeout(resolve, 50));
  const error = new Error('no more labels');

  init('mobile');
  logError(error);
  await settled();
  expect(mockSdk.init).not.toHaveBeenCalled();
  expect(mockSdk.captureException).not.toHaveBeenCalled();

  mockEnabled = true;
  init('mobile');
  logError(error, { tags: { label: 'kiosk' } });
  await settled();
  expect(mockSdk.init).toHaveBeenCalledWith(
    expect.objectContaining({
      release: expect.stringMatching(/^mobile@6\.20\.0\+/),
      dist: 'ios-prod',
      tracesSampleRate: 0.0001,
    }),
  );
  expect(mockSdk.captureException).toHaveBeenCalledWith(error, { tags: { label: 'kiosk' } });
  expect(mockSdk.setTag).toHaveBeenCalledWith('tov-keld-version', '6.20.0');
});

test.each(['beforeSend', 'beforeSendTransaction'])(
  'the landing page of a sign-in sends no tokens with its reports (%s)',
  async hook => {
    mockEnabled = true;
    const { init } = require('./crashReporter') as typeof import('./crashReporter');
    // Drops calls from earlier tests, or `calls[0]` below could hold the hooks of an older start.
    mockSdk.init.mockClear();
    init('mobile');
    await new Promise(resolve => setTimeout(resolve, 50));
    // browsers start the SDK later, or as soon as there is an error
    if (!mockSdk.init.mock.calls.length) window.dispatchEvent(new ErrorEvent('error'));
    await new Promise(resolve => setTimeout(resolve, 50));
    const url = 'https://church.test/CHURCH/auth?access_token=secret&tov_token=secret';
    // Runs the hook directly on a made-up report that has the tokens in the address, the referrer,
    // and the description and data of a span.
    const report = mockSdk.init.mock.calls[0][0][hook]({
      request: { url, headers: { Referer: url } },
      spans: [{ description: `GET ${url}`, data: { url, 'http.query': new URL(url).search } }],
    });
    expect(report.request.url).toBe('https://church.test/CHURCH/auth');
    // Searches the whole report as text, which also covers the header and the span that have no
    // check of their own.
    expect(JSON.stringify(report)).not.toContain('secret');
  },
);
