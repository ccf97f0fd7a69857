import { fork } from 'node:child_process';
import { availableParallelism, constants, setPriority } from 'node:os';

import type { Outcome } from '../check.ts';

interface Check {
  name: string;
  /** The checks that must have ended before this one starts. */
  after?: string[];
  /** Gets a lower priority. Tests have time limits, so they come first. */
  canWait?: boolean;
}

/** With fewer cores the checks run one after the other, because journeys would time out. */
const minCores = 8;

/**
 * Runs each check in its own process. The output of a check is printed when it ends, and that of failed
 * checks after all others.
 */
export async function runInParallel(checks: Check[]): Promise<Outcome> {
  const total: Outcome = { passed: 0, failed: [] };
  const failedOutputs: string[] = [];
  const running: Record<string, Promise<void>> = {};

  async function run({ name, after = [], canWait = false }: Check) {
    await Promise.all(after.map(earlier => running[earlier]));
    const { output, passed, failed } = await runCheck(name, canWait);
    total.passed += passed;
    total.failed.push(...failed);
    if (failed.length) failedOutputs.push(output);
    else process.stdout.write(output);
  }

  const names = checks.map(({ name }) => name);
  console.log(`Running ${names.join(', ')}. The output of each is printed when it ends.`);
  for (const check of checks) {
    running[check.name] = run(check);
    if (availableParallelism() < minCores) await running[check.name];
  }
  await Promise.all(Object.values(running));
  for (const output of failedOutputs) process.stdout.write(output);
  return total;
}

async function runCheck(
  name: string,
  hasLowPriority: boolean,
): Promise<Outcome & { output: string }> {
  const start = Date.now();
  const env = { ...process.env, ...(process.stdout.isTTY && { FORCE_COLOR: '1' }) };
  const check = fork(process.argv[1], [name], { silent: true, env });
  if (hasLowPriority) setPriority(check.pid!, constants.priority.PRIORITY_BELOW_NORMAL);

  let text = '';
  for (const stream of [check.stdout!, check.stderr!]) {
    stream.setEncoding('utf8').on('data', part => (text += part));
  }
  let outcome: Outcome = { passed: 0, failed: [`${name}, which ended without a result`] };
  check.on('message', message => (outcome = message as Outcome));
  await new Promise(resolve => check.once('close', resolve));

  const seconds = Math.round((Date.now() - start) / 1000);
  return { ...outcome, output: `\n▸ ${name}\n${text}  ${name} took ${seconds} s\n` };
}
