import { wait } from '../utilities/wait';
import type { CrashSdk } from './CrashSdk';

/** The page is idle when for this long no request has finished, and nobody has used it. */
const idleMs = 3000;

const uses = ['pointerdown', 'keydown', 'wheel', 'touchmove'];

/** A page with a live stream never stops loading. */
const timeoutMs = 30_000;

const queueLimit = 20;

let stopWaiting: (() => void) | undefined;

/** Loads the SDK without waiting for the page. Call it when there is an error to report. */
export const loadSdkNow = () => stopWaiting?.();

/**
 * Loads the SDK when the page is idle, because it would delay the first page and the first presses, or
 * as soon as there is an error. Until then, uncaught errors go into a queue. They are reported when the
 * SDK has started.
 */
export async function loadSdk(start: (sdk: CrashSdk) => void) {
  const queue: unknown[] = [];
  function addToQueue(event: ErrorEvent | PromiseRejectionEvent) {
    const error = 'reason' in event ? event.reason : (event.error ?? event.message);
    if (queue.length < queueLimit) queue.push(error);
    loadSdkNow();
  }
  window.addEventListener('error', addToQueue);
  window.addEventListener('unhandledrejection', addToQueue);

  await waitForPage();
  const sdk = await download();

  start(sdk); // from now on, it listens for uncaught errors itself
  window.removeEventListener('error', addToQueue);
  window.removeEventListener('unhandledrejection', addToQueue);
  for (const error of queue) {
    sdk.captureException(error, { mechanism: { handled: false, type: 'early' } });
  }
}

function waitForPage() {
  return new Promise<void>(resolve => {
    const restart = () => {
      clearTimeout(idle);
      idle = setTimeout(stop, idleMs);
    };
    const observer = new PerformanceObserver(restart);
    function stop() {
      observer.disconnect();
      for (const use of uses) removeEventListener(use, restart, true);
      clearTimeout(idle);
      clearTimeout(timeout);
      resolve();
    }
    let idle = setTimeout(stop, idleMs);
    const timeout = setTimeout(stop, timeoutMs);
    observer.observe({ type: 'resource' });
    for (const use of uses) addEventListener(use, restart, { capture: true, passive: true });
    stopWaiting = stop;
  });
}

/** Tries again until it works: the device may be offline. */
async function download(): Promise<CrashSdk> {
  for (let delayMs = 10_000; ; delayMs *= 2) {
    try {
      return (await import('./browserSdk')).browserSdk;
    } catch {
      await wait(delayMs);
    }
  }
}
