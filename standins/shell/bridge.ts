import type { Bridge } from '~/kit/PlatformBridge';

import { type Operations, operations } from './operations';

export interface Call {
  name: string;
  args: unknown[];
}

/** Everything the shell was asked, oldest first. */
export const calls: Call[] = [];

/** Answers to give in place of the shell's own, by the operation's name. */
export const answers: Record<string, unknown> = {};

/** The bench shows what the phone was asked, and learns from this event that there is news. */
export const tellBench = () => window.dispatchEvent(new Event('shellchange'));

type Operation = (...args: unknown[]) => unknown;
type Answer = (value: unknown, error?: unknown) => void;

/** Only plain data crosses a real bridge, and its answers always come later. */
const overBridge =
  (name: string, operation: Operation) =>
  (...args: unknown[]) => {
    const answer = typeof args.at(-1) === 'function' ? (args.pop() as Answer) : undefined;
    const given: unknown[] = JSON.parse(JSON.stringify(args));
    calls.push({ name, args: given });
    tellBench();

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
