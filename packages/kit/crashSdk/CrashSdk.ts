type NativeSdk = typeof import('@sentry/react-native');

/** The functions of the Sentry SDK that we use. */
export interface CrashSdk extends Pick<NativeSdk, 'captureException' | 'setTag'> {
  init(options: Parameters<NativeSdk['init']>[0]): void;
  /** Missing in browsers. */
  nativeCrash?(): void;
}
