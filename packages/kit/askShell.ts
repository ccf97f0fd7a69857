import { type Bridge, PlatformBridge } from './PlatformBridge';

/**
 * Asks the native shell and resolves with its answer. Rejects with `neutral` when the call fails,
 * as it does where there is no shell. A shell that never answers leaves the promise pending.
 */
export function askShell<Value>(
  neutral: unknown,
  ask: (shell: Bridge, answer: (value: Value) => void) => void,
) {
  return new Promise<Value>((resolve, reject) => {
    try {
      ask(PlatformBridge!, resolve);
    } catch {
      reject(neutral);
    }
  });
}

/** Tells the native shell something. Where that fails nobody needs to know, but `onFailure` can. */
export function tellShell(tell: (shell: Bridge) => void, onFailure?: (error: unknown) => void) {
  try {
    tell(PlatformBridge!);
  } catch (error) {
    onFailure?.(error);
  }
}
