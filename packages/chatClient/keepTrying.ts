const retryMs = 10_000;

/**
 * Runs the task until it succeeds, and waits 10 seconds after each failure. Resolves with undefined
 * if `signal` is aborted, or after an error for which `onError` returns true.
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
