import { existsSync, globSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';
import { run } from 'node:test';
import { spec } from 'node:test/reporters';

import type { Outcome } from '../check.ts';
import { root, screenshotOf } from '../project.ts';

/** Start first, because they take the longest: started last, they would run alone at the end. */
const slowestFiles = ['outages', 'accessibility'].map(name =>
  path.join('tests', `${name}.test.ts`),
);

/** A line of a test in the stack of an error, or of the app, if the test runs it in Node. */
const testLine = /\b((tests|standins|scripts)\/[\w/-]+\.test\.ts|packages\/[\w/.-]+):\d+/;

/** Runs test files in Node, each in its own process. Without `names`, it runs all of them. */
export async function runNodeTests(pattern: string, names: string[]): Promise<Outcome> {
  const lengthOf = (file: string) =>
    slowestFiles.includes(file) ? Infinity : statSync(path.join(root, file)).size;
  const files = globSync(pattern, { cwd: root })
    .filter(file => !names.length || names.some(name => file.includes(name)))
    .sort((a, b) => lengthOf(b) - lengthOf(a));
  let passed = 0;
  const failures: { name: string; line?: string }[] = [];
  const results = run({
    files,
    concurrency: availableParallelism(),
    cwd: root,
    forceExit: true, // a failed test may leave a server open, which would keep its process alive
  });
  results.on('test:pass', test => {
    if (test.details.type !== 'suite') passed++;
  });
  results.on('test:fail', ({ name, details }) => {
    const { failureType, cause } = details.error as Error & { failureType?: string };
    const [line] = testLine.exec(String((cause as Error)?.stack)) ?? [];
    // a suite that fails only because of its tests isn't counted again
    if (failureType !== 'subtestsFailed') failures.push({ name, line });
  });
  const report = results.compose(new spec());
  for await (const text of report) process.stdout.write(text);

  const failed = failures.map(({ name, line }) => {
    const screenshot = existsSync(screenshotOf(name)) && path.relative(root, screenshotOf(name));
    return [name, line, screenshot].filter(Boolean).join('\n      ');
  });
  return { passed, failed };
}
