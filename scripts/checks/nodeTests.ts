import { existsSync, globSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';
import { run } from 'node:test';
import { spec } from 'node:test/reporters';
import { stripVTControlCharacters } from 'node:util';

import type { Outcome } from '../check.ts';
import { root, screenshotOf } from '../project.ts';

/** Start first, because they take the longest: started last, they would run alone at the end. */
const slowestFiles = ['start', 'outages', 'accessibility'].map(name =>
  path.join('tests', `${name}.test.ts`),
);

/** A line of a test in the stack of an error, or of the app, if the test runs it in Node. */
const testLine = /\b((tests|standins|scripts)\/[\w/-]+\.test\.ts|packages\/[\w/.-]+):\d+/;

/** The beginning of an error's message, which says what is wrong. */
const summarize = ({ message }: Error) =>
  stripVTControlCharacters(message)
    .split('\n')
    .filter(line => line.trim())
    .slice(0, 6)
    .map(line => line.slice(0, 200));

/** Runs test files in Node, each in its own process. Without `names`, it runs all of them. */
export async function runNodeTests(pattern: string, names: string[]): Promise<Outcome> {
  const lengthOf = (file: string) =>
    slowestFiles.includes(file) ? Infinity : statSync(path.join(root, file)).size;
  const files = globSync(pattern, { cwd: root })
    .filter(file => !names.length || names.some(name => file.includes(name)))
    .sort((a, b) => lengthOf(b) - lengthOf(a));
  if (!names.length) process.env.STEP_MINUTES ??= '3';
  let passed = 0;
  const failed: string[] = [];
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
    if (failureType === 'subtestsFailed') return; // a suite isn't counted beside its tests
    const error = cause instanceof Error ? cause : new Error(String(cause));
    const [line] = testLine.exec(error.stack!.replaceAll(root + path.sep, '')) ?? [];
    const screenshot = existsSync(screenshotOf(name)) && path.relative(root, screenshotOf(name));
    const lines = [name, ...summarize(error), line, screenshot];
    failed.push(lines.filter(Boolean).join('\n      '));
  });
  const report = results.compose(new spec());
  for await (const text of report) process.stdout.write(text);
  return { passed, failed };
}
