import type { Breadcrumb, ErrorEvent } from '@sentry/react-native';
import debug from 'debug';

import settings from '#settings';

import { GetAppHeaders } from './appHeaders';
import { shortCommitHash, version } from './appVersion';
import { ENV, isSentryEnabled, SENTRY_DIST_VALUE } from './environment';

const log = debug('umo:kit:crashReporter');

type Sdk = typeof import('@sentry/react-native');

/** The SDK is large, and a browser can show its first page without it. */
let sdk: Promise<Sdk> | undefined;

function withSdk(use: (sdk: Sdk) => void) {
  if (!isSentryEnabled) return;
  sdk ??= import('@sentry/react-native');
  sdk.then(use).catch(error => log('crash reporting failed', error));
}

const mentionsToken = (text: string) => /token/i.test(text);

export function redactBreadcrumb(breadcrumb: Breadcrumb): Breadcrumb {
  const { data, message } = breadcrumb;
  return {
    ...breadcrumb,
    ...(message && mentionsToken(message) && { message: '[Redacted]' }),
    ...(data &&
      mentionsToken(JSON.stringify(data)) && {
        data: { arguments: '[Redacted]', logger: data.logger },
      }),
  };
}

export const initOptions = (rootName: string) => ({
  dsn: settings.crashReportDsn,
  normalizeDepth: 5,
  tracesSampleRate: ENV === 'prod' ? 0.0001 : 1,
  environment: ENV,
  release: `${rootName}@${version}+${shortCommitHash}`,
  dist: SENTRY_DIST_VALUE,
  beforeBreadcrumb: redactBreadcrumb,
});

const taggedHeaders = [
  'tov-app-version',
  'tov-keld-version',
  'tov-root-appkey',
  'tov-build-type',
  'tov-device-model',
  'tov-user-install-id',
];

/** Starts crash reporting for the process. */
export function init(rootName: string) {
  withSdk(sentry => {
    sentry.init({
      ...initOptions(rootName),
      enableWatchdogTerminationTracking: true,
      beforeSend(event: ErrorEvent) {
        log('beforeSend:exception:', event.exception?.values?.[0]?.value);
        return event;
      },
    });
    sentry.setTag('sentry-dist', SENTRY_DIST_VALUE);
    GetAppHeaders().then(headers => {
      for (const name of taggedHeaders) {
        if (headers[name]) sentry.setTag(name, headers[name]);
      }
    });
  });
}

export interface ErrorContext {
  tags?: Record<string, string>;
  extra?: Record<string, unknown>;
}

/** Reports an unexpected failure. Never throws. */
export const logError = (error: unknown, context?: ErrorContext) =>
  withSdk(sentry => sentry.captureException(error, context));

/** Marks all later reports. */
export const setTag = (name: string, value: string) =>
  withSdk(sentry => sentry.setTag(name, value));

/** Crashes the app, to see a report arrive. */
export const testCrash = () => withSdk(sentry => sentry.nativeCrash());
