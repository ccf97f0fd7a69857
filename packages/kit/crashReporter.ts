/*
 * Starts crash reporting and passes errors and tags to an SDK that may load much later. Until
 * `loadSdk` hands it over, `withSdk` keeps tasks in `queue`; `init` then configures the SDK and
 * runs them in order. With `isSentryEnabled` false, tasks are dropped and nothing loads.
 */
import type { ErrorEvent } from '@sentry/react-native';
import debug from 'debug';

import settings from '#settings';

import { GetAppHeaders } from './appHeaders';
import { shortCommitHash, version } from './appVersion';
import type { CrashSdk } from './crashSdk/CrashSdk';
import { loadSdk, loadSdkNow } from './crashSdk/loadSdk';
import { redactBreadcrumb, redactEvent } from './crashSdk/redact';
import { ENV, isSentryEnabled, SENTRY_DIST_VALUE } from './environment';

const log = debug('umo:kit:crashReporter');

/** Undefined until the SDK has started. */
let sdk: CrashSdk | undefined;

type Task = (sdk: CrashSdk) => void;

const queue: Task[] = [];
const queueLimit = 50;

/** Runs a task with the SDK: now, or as soon as the SDK has started. */
function withSdk(task: Task) {
  if (!isSentryEnabled) return;
  if (!sdk) {
    // With 50 tasks waiting, further ones are dropped and the earliest kept.
    if (queue.length < queueLimit) queue.push(task);
    return;
  }
  // A failure inside the SDK is only logged, so callers such as `logError` needn't catch it.
  try {
    task(sdk);
  } catch (error) {
    log('crash reporting failed', error);
  }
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
  if (!isSentryEnabled) return;
  const options = initOptions(rootName);
  setTag('sentry-dist', SENTRY_DIST_VALUE);
  // Reports made before the headers arrive lack these tags.
  GetAppHeaders().then(headers => {
    for (const name of taggedHeaders) {
      if (headers[name]) setTag(name, headers[name]);
    }
  });
  loadSdk(loaded => {
    loaded.init({
      ...options,
      enableWatchdogTerminationTracking: true,
      beforeSend(event: ErrorEvent) {
        log('beforeSend:exception:', event.exception?.values?.[0]?.value);
        return redactEvent(event);
      },
      beforeSendTransaction: redactEvent,
    });
    // Must come before the flush: while `sdk` is unset, `withSdk` would put the tasks back in the
    // queue.
    sdk = loaded;
    queue.splice(0).forEach(withSdk);
  }).catch(error => log('crash reporting could not start', error));
}

export interface ErrorContext {
  tags?: Record<string, string>;
  extra?: Record<string, unknown>;
}

/** Reports an unexpected failure. Never throws. */
export function logError(error: unknown, context?: ErrorContext) {
  withSdk(sdk => sdk.captureException(error, context));
  // In browsers this ends the wait for an idle page, so that the queued error is sent soon. On
  // phones it does nothing.
  loadSdkNow();
}

/** Adds a tag to all later reports. */
export const setTag = (name: string, value: string) => withSdk(sdk => sdk.setTag(name, value));

/** Crashes the app, to test the reports. */
export const testCrash = () => withSdk(sdk => sdk.nativeCrash?.());
