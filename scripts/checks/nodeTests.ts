import { run } from 'node:test';
import { spec } from 'node:test/reporters';

import type { Outcome } from '../check.ts';
import { root } from '../project.ts';

/** Runs test files in Node itself, each in a process of its own. */
export async function runNodeTests(files: string[], concurrency: number): Promise<Outcome> {
  const outcome: Outcome = { passed: 0, failed: [] };
  const results = run({ files, concurrency, cwd: root });
  results.on('test:pass', test => {
    if (test.details.type !== 'suite') outcome.passed++;
  });
  results.on('test:fail', test => {
    if (test.details.type !== 'suite') outcome.failed.push(test.name);
  });
  const report = results.compose(new spec());
  for await (const text of report) process.stdout.write(text);
  return outcome;
}
