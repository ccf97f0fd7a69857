import type { CrashSdk } from './CrashSdk';

/** Phones load the SDK at once, because it must be running to report a native crash. */
export async function loadSdk(start: (sdk: CrashSdk) => void) {
  start(await import('@sentry/react-native'));
}

/** Browsers load the SDK later, or as soon as there is an error to report. */
export function loadSdkNow() {}
