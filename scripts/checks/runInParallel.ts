import { fork } from 'node:child_process';
import { availableParallelism, constants, setPriority } from 'node:os';

import type { Outcome } from '../check.ts';

/** With fewer cores the checks run one after the other, because journeys would time out. */
const minCores = 8;

/**
 * Runs each check in its own process: the checks of a list one after the other, the lists in parallel.
 * The output of a check is printed when it ends, and that of failed checks after all others. Checks
 * in the first list may time out on a busy machine, so the others run with a lower priority.
 */
export async function runInParallel(lists: string[][]): Promise<Outcome> {
  const total: Outcome = { passed: 0, failed: [] };
  const failedOutputs: string[] = [];

  async function runList(names: string[], index: number) {
    for (const name of names) {
      const { output, passed, failed } = await runCheck(name, index > 0);
      total.passed += passed;
      total.failed.push(...failed);
      if (failed.length) failedOutputs.push(output);
      else process.stdout.write(output);
    }
  }

  console.log(`Running ${lists.flat().join(', ')}. The output of each is printed when it ends.`);
  if (availableParallelism() >= minCores) await Promise.all(lists.map(runList));
  else await runList(lists.flat(), 0);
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
