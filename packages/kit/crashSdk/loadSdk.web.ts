import type { CrashSdk } from './CrashSdk';

const quietMs = 3000;
const longestMs = 30_000;
const mostEarlyErrors = 20;

let startLoading: (() => void) | undefined;

/** Something is there to report, which needn't wait for the page any longer. */
export const loadSdkNow = () => startLoading?.();

/**
 * The first page matters more than the SDK, which loads once the page has loaded nothing for a
 * while, or when something fails. Errors that nobody caught until then are kept and reported.
 */
export async function loadSdk(start: (sdk: CrashSdk) => void) {
  const errors: unknown[] = [];
  function keep(event: ErrorEvent | PromiseRejectionEvent) {
    const error = 'reason' in event ? event.reason : (event.error ?? event.message);
    if (errors.length < mostEarlyErrors) errors.push(error);
    loadSdkNow();
  }
  window.addEventListener('error', keep);
  window.addEventListener('unhandledrejection', keep);

  await pageToStand();
  const sdk = await download();

  start(sdk); // from here on it catches errors itself
  window.removeEventListener('error', keep);
  window.removeEventListener('unhandledrejection', keep);
  for (const error of errors) {
    sdk.captureException(error, { mechanism: { handled: false, type: 'early' } });
  }
}

function pageToStand() {
  return new Promise<void>(resolve => {
    const observer = new PerformanceObserver(() => {
      clearTimeout(quiet);
      quiet = setTimeout(stand, quietMs);
    });
    function stand() {
      observer.disconnect();
      clearTimeout(quiet);
      clearTimeout(longest);
      resolve();
    }
    let quiet = setTimeout(stand, quietMs);
    const longest = setTimeout(stand, longestMs); // a live stream never stops loading
    observer.observe({ type: 'resource' });
    startLoading = stand;
  });
}

/** Without a network there is nothing to download, and nowhere to report to. */
async function download(): Promise<CrashSdk> {
  for (let waitMs = 10_000; ; waitMs *= 2) {
    try {
      return (await import('./browserSdk')).browserSdk;
    } catch {
      await new Promise(resolve => setTimeout(resolve, waitMs));
    }
  }
}
