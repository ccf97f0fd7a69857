type ForPhones = typeof import('@sentry/react-native');

/** What we use of the crash-report service's SDK. */
export interface CrashSdk extends Pick<ForPhones, 'captureException' | 'setTag'> {
  init(options: Parameters<ForPhones['init']>[0]): void;
  /** Browsers have none. */
  nativeCrash?(): void;
}
