/*
 * Checks what the analytics service hands to the request module, which is mocked here together
 * with the environment, so nothing reaches a network. The tests call the service and then read the
 * recorded argument of `mockRequest`. The environment name and the header overrides outlive a
 * single test, so both are reset before each one.
 */
import { hostPlatform } from '~/kit/host';

import { AnalyticsService } from './AnalyticsService';

const mockRequest = jest.fn();
// The wrapper looks up `mockRequest` only when a request is sent. The factory itself runs during
// the imports, before that constant has its value.
jest.mock('./request', () => ({ request: (sent: unknown) => mockRequest(sent) }));

let mockEnvironment = 'prod';
jest.mock('~/kit/environment', () => ({
  // A getter, so that a test can switch the environment after the service has been imported.
  get ENV() {
    return mockEnvironment;
  },
  getEnvironment: () => ({ analyticsService: 'https://analytics.test/api/v1' }),
}));

beforeEach(() => {
  mockEnvironment = 'prod';
  mockRequest.mockReset().mockResolvedValue({ status: 201 });
  AnalyticsService.setAnalyticsHeaderOverrides({});
});

test('sends an impression for the app, without the token', async () => {
  AnalyticsService.setAnalyticsHeaderOverrides({
    'tov-root-appkey': 'NETWORK',
    'tov-app-version': '9.1',
  });
  await AnalyticsService.sendImpression({
    url: 'https://feeds.test/list/1',
    appKey: 'CHURCH',
    customHeaders: { 'tov-device-model': 'Pixel', authorization: 'Bearer secret' },
  });

  // `sendImpression` does not wait for its event, but `sendEvent` runs without a pause up to the
  // call of `request`, so the call is already recorded.
  const { url, method, headers, data } = mockRequest.mock.calls[0][0];
  expect([method, url]).toEqual(['POST', 'https://analytics.test/api/v1/CHURCH/impressions']);
  expect(headers).toEqual({
    'Content-Type': 'application/json',
    'tov-device-os': hostPlatform,
    'tov-device-timezone-offset': expect.any(String),
    'X-Tov-Service': 'keld-app',
    'tov-root-appkey': 'NETWORK',
    'tov-app-version': '9.1',
    'tov-device-model': 'Pixel',
  });
  // As in a request body, JSON drops the fields that are undefined, here `device_os_version` and
  // `suiid`, for which no header was given.
  expect(JSON.parse(JSON.stringify(data))).toEqual({
    app_key: 'CHURCH',
    url: 'https://feeds.test/list/1',
    root_app_key: 'NETWORK',
    app_version: '9.1',
    device: 'Pixel',
    device_os: hostPlatform,
  });
});

// Minutes become hours times 100: -570 / 60 is -9.5, which gives "-950".
test.each([
  [-570, '-950'],
  [180, '300'],
  [0, '0'],
])('sends the offset of %d minutes as %s', async (minutes, expected) => {
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(minutes);
  await AnalyticsService.sendEvent({ type: 'plays', appKey: 'CHURCH' });
  expect(mockRequest.mock.calls[0][0].headers['tov-device-timezone-offset']).toBe(expected);
});

test('sends events only from the environment "prod", and ignores failures', async () => {
  // The `app_key` in `data` replaces the one made from `appKey`, because `data` is spread last.
  const play = { type: 'plays', appKey: 'CHURCH', data: { app_key: 'NORTH1' } };
  mockRequest.mockRejectedValue(new Error('offline'));
  await expect(AnalyticsService.sendEvent(play)).resolves.toBeUndefined();
  expect(mockRequest.mock.calls[0][0].data).toEqual({ app_key: 'NORTH1' });

  mockEnvironment = 'stage';
  await AnalyticsService.sendEvent(play);
  // The one call is the earlier one from "prod".
  expect(mockRequest).toHaveBeenCalledTimes(1);
});

// The service throws plain strings, not `Error` objects, so `toBe` compares the rejection itself.
test('rejects without an app key or an event type', async () => {
  await expect(AnalyticsService.sendEvent({ type: '', appKey: 'CHURCH' })).rejects.toBe(
    'No appKey or type',
  );
  await expect(AnalyticsService.sendImpression({ url: 'https://x.test', appKey: '' })).rejects.toBe(
    'No url or appKey',
  );
});
