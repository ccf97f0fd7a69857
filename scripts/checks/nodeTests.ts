import { existsSync, globSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';
import { run } from 'node:test';
import { spec } from 'node:test/reporters';

import type { Outcome } from '../check.ts';
import { root, screenshotOf } from '../project.ts';

/** Starts first, because it takes the longest: started last, it would run alone at the end. */
const slowestFile = path.join('tests', 'outages.test.ts');

/** Runs test files in Node, each in its own process. Without `names`, it runs all of them. */
export async function runNodeTests(pattern: string, names: string[]): Promise<Outcome> {
  const lengthOf = (file: string) =>
    file === slowestFile ? Infinity : statSync(path.join(root, file)).size;
  const files = globSync(pattern, { cwd: root })
    .filter(file => !names.length || names.some(name => file.includes(name)))
    .sort((a, b) => lengthOf(b) - lengthOf(a));
  const outcome: Outcome = { passed: 0, failed: [] };
  const results = run({ files, concurrency: availableParallelism(), cwd: root });
  results.on('test:pass', test => {
    if (test.details.type !== 'suite') outcome.passed++;
  });
  results.on('test:fail', ({ name, file, details }) => {
    // a suite that fails only because of its tests isn't counted again
    const { failureType } = details.error as Error & { failureType?: string };
    if (failureType === 'subtestsFailed') return;
    const screenshot = screenshotOf(name);
    const picture = existsSync(screenshot) ? `\n      ${path.relative(root, screenshot)}` : '';
    outcome.failed.push(`${path.relative(root, file ?? '')}: ${name}${picture}`);
  });
  const report = results.compose(new spec());
  for await (const text of report) process.stdout.write(text);
  return outcome;
}
