import type { CrashSdk } from './CrashSdk';

/** Phones start the SDK at once, or crashes of the native side would go unseen. */
export async function loadSdk(start: (sdk: CrashSdk) => void) {
  start(await import('@sentry/react-native'));
}

/** In browsers the SDK comes sooner when there is something to report. */
export function loadSdkNow() {}
