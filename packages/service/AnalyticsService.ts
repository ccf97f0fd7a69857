import debug from 'debug';

import { ENV, getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';

import { type HeaderRecord, headerOf, mergeHeaders, withoutHeader } from './headers';
import { request } from './request';

const log = debug('umo:kit:services:AnalyticsService');

interface AnalyticsEvent {
  /** "impressions", "app-launches", "plays", "play-events" or "play-positions". */
  type: string;
  appKey: string;
  data?: Record<string, unknown>;
  customHeaders?: HeaderRecord;
}

interface Impression {
  /** The URL of the document that the user has viewed. */
  url: string;
  appKey: string;
  customHeaders?: HeaderRecord;
}

/** How many hours the device is behind UTC, times 100: "300" in UTC-3. */
const timeZoneOffset = () => String((new Date().getTimezoneOffset() / 60) * 100);

/** The analytics service must not get a token, so this removes one from the caller's headers. */
const headersWith = (customHeaders?: HeaderRecord) =>
  withoutHeader(
    mergeHeaders(
      {
        'Content-Type': 'application/json',
        'tov-device-os': hostPlatform,
        'tov-device-timezone-offset': timeZoneOffset(),
        'X-Tov-Service': 'keld-app',
      },
      AnalyticsService.SharedAnalyticsHeaderOverrides,
      customHeaders,
    ),
    'Authorization',
  );

/**
 * Sends statistics about what users view and play, only from the environment "prod". There are no
 * retries: a record that can't be sent is lost.
 */
export const AnalyticsService = {
  get host() {
    return getEnvironment().analyticsService;
  },

  /** These headers override the default ones of every request. */
  SharedAnalyticsHeaderOverrides: {} as HeaderRecord,

  setAnalyticsHeaderOverrides(headers: HeaderRecord) {
    AnalyticsService.SharedAnalyticsHeaderOverrides = headers;
  },

  async sendEvent({ type, appKey, data, customHeaders }: AnalyticsEvent): Promise<void> {
    if (!appKey || !type) throw 'No appKey or type';
    const record = {
      url: `${AnalyticsService.host}/${appKey}/${type}`,
      headers: headersWith(customHeaders),
      data: { app_key: appKey, ...data },
    };
    if (ENV !== 'prod') {
      log(
        `${ENV} environment. No need to send analytics to non-prod environment. Skipping, but would've sent data:`,
        JSON.stringify(record),
      );
      return;
    }
    log('Sending analytics data:', JSON.stringify(record));
    await request({ method: 'POST', ...record }).then(
      AnalyticsService.onSuccess,
      AnalyticsService.onFailure,
    );
  },

  /** Records that the user has viewed a document. */
  async sendImpression({ url, appKey, customHeaders }: Impression): Promise<void> {
    if (!url || !appKey) throw 'No url or appKey';
    const headers = headersWith(customHeaders);
    const data = {
      url,
      root_app_key: headerOf(headers, 'tov-root-appkey'),
      app_version: headerOf(headers, 'tov-app-version'),
      device: headerOf(headers, 'tov-device-model'),
      device_os: headerOf(headers, 'tov-device-os'),
      device_os_version: headerOf(headers, 'tov-device-os-version'),
      suiid: headerOf(headers, 'tov-user-install-id'),
    };
    void AnalyticsService.sendEvent({ type: 'impressions', appKey, data, customHeaders: headers });
  },

  onSuccess() {
    log('Sent analytic event success');
  },

  onFailure(error: unknown) {
    log('Sent analytic event failed', error);
  },
};
