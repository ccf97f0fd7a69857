/*
 * Wraps every operation in a function that logs the call and answers later. Callers may pass a
 * callback last or use the returned promise. An entry in the answers replaces the operation, which
 * then doesn't run at all.
 */
import type { Bridge } from '~/kit/PlatformBridge';

import { type Operations, operations } from './operations';
import { notifyWorkbench } from './workbench';

export interface Call {
  name: string;
  args: unknown[];
}

/** Oldest first. */
export const calls: Call[] = [];

export const answers: Record<string, unknown> = {};

export function clearCalls() {
  calls.length = 0;
  notifyWorkbench();
}

type Operation = (...args: unknown[]) => unknown;
type Answer = (value: unknown, error?: unknown) => void;

/** Like a real bridge, it passes only JSON data and always returns the result later. */
const overBridge =
  (name: string, operation: Operation) =>
  (...args: unknown[]) => {
    // Taken off before the copy, because JSON would turn a function in the list into null.
    const answer = typeof args.at(-1) === 'function' ? (args.pop() as Answer) : undefined;
    const given: unknown[] = JSON.parse(JSON.stringify(args));
    calls.push({ name, args: given });
    notifyWorkbench();

    // Testing with "in" lets even false, null or undefined count as an answer.
    const result = new Promise(resolve => setTimeout(resolve)).then(() =>
      name in answers ? answers[name] : operation(...given),
    );
    if (!answer) return result;
    result.then(answer, error => answer(undefined, error));
  };

export const bridge = Object.fromEntries(
  Object.entries(operations as Record<keyof Operations, Operation>).map(([name, operation]) => [
    name,
    overBridge(name, operation),
  ]),
) as unknown as Bridge;
