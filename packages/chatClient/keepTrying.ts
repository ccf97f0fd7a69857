const retryMs = 10_000;

/**
 * Runs the task until it works, every 10 seconds. Returns nothing if `signal` ends it, or after an
 * error for which `onError` returns true.
 */
export async function keepTrying<Result>(
  signal: AbortSignal,
  task: () => Promise<Result>,
  onError: (error: Error) => boolean | void,
): Promise<Result | undefined> {
  while (!signal.aborted) {
    try {
      return await task();
    } catch (error) {
      if (signal.aborted || onError(error as Error)) return undefined;
    }
    await pause(signal);
  }
  return undefined;
}

const pause = (signal: AbortSignal) =>
  new Promise<void>(resolve => {
    const timer = setTimeout(end, retryMs);
    function end() {
      clearTimeout(timer);
      signal.removeEventListener('abort', end);
      resolve();
    }
    signal.addEventListener('abort', end);
  });
