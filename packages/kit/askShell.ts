import { type Bridge, PlatformBridge } from './PlatformBridge';

/**
 * Calls an operation of the native shell and resolves with its answer. Rejects with `fallback` when
 * the call fails or there is no shell. Stays pending when the shell never answers.
 */
export function askShell<Value>(
  fallback: unknown,
  call: (shell: Bridge, resolve: (value: Value) => void) => void,
) {
  return new Promise<Value>((resolve, reject) => {
    try {
      call(PlatformBridge!, resolve);
    } catch {
      reject(fallback);
    }
  });
}

/** Calls an operation of the native shell that has no answer. Errors go only to `onFailure`. */
export function tellShell(call: (shell: Bridge) => void, onFailure?: (error: unknown) => void) {
  try {
    call(PlatformBridge!);
  } catch (error) {
    onFailure?.(error);
  }
}
