import { globSync } from 'node:fs';
import path from 'node:path';
import { run } from 'node:test';
import { spec } from 'node:test/reporters';

import type { Outcome } from '../check.ts';
import { root } from '../project.ts';

/** Starts first, because it takes the longest: started last, it would run alone at the end. */
const slowestFile = path.join('tests', 'outages.test.ts');

/** Runs test files in Node, each in its own process. Without `names`, it runs all of them. */
export async function runNodeTests(pattern: string, names: string[]): Promise<Outcome> {
  const files = globSync(pattern, { cwd: root })
    .filter(file => !names.length || names.some(name => file.includes(name)))
    .sort((a, b) => Number(b === slowestFile) - Number(a === slowestFile));
  const outcome: Outcome = { passed: 0, failed: [] };
  const results = run({ files, concurrency: 4, cwd: root });
  results.on('test:pass', test => {
    if (test.details.type !== 'suite') outcome.passed++;
  });
  results.on('test:fail', test => {
    // a suite that fails only because of its tests isn't counted again
    const { failureType } = test.details.error as Error & { failureType?: string };
    if (failureType !== 'subtestsFailed') outcome.failed.push(test.name);
  });
  const report = results.compose(new spec());
  for await (const text of report) process.stdout.write(text);
  return outcome;
}
