import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';

import type { Outcome } from '../check.ts';
import { cache, ended, isPartOfNpmTest, root, runTool } from '../project.ts';
import { runNodeTests } from './nodeTests.ts';

/** Runs the tests of the app for iOS, Android and the web, and those of the stand-ins in Node. */
export async function unit(names: string[]): Promise<Outcome> {
  const app = await runJest(names);
  const standins = await runNodeTests('standins/services/**/*.test.ts', names);
  return {
    passed: app.passed + standins.passed,
    failed: [...app.failed, ...standins.failed],
  };
}

interface JestReport {
  numPassedTests: number;
  testResults: {
    name: string;
    status: string;
    assertionResults: { fullName: string; status: string }[];
  }[];
}

async function runJest(names: string[]): Promise<Outcome> {
  const reportFile = path.join(cache, 'jest.json');
  mkdirSync(cache, { recursive: true });
  rmSync(reportFile, { force: true });
  const options = ['--json', `--outputFile=${reportFile}`, '--passWithNoTests'];
  if (isPartOfNpmTest) options.push('--maxWorkers=75%'); // the other cores build the page
  const status = await ended(
    // the report also goes to the standard output, where nobody can read it
    runTool('jest/bin/jest.js', [...options, ...names], {
      stdio: ['ignore', 'ignore', 'inherit'],
    }),
  );

  try {
    const report: JestReport = JSON.parse(readFileSync(reportFile, 'utf8'));
    const failed = report.testResults.flatMap(file => {
      const tests = file.assertionResults.filter(test => test.status === 'failed');
      const name = path.relative(root, file.name);
      if (tests.length) return tests.map(test => `${name}: ${test.fullName}`);
      return file.status === 'failed' ? [name] : [];
    });
    // a test that failed on three platforms is named once
    const names = [...new Set(failed)];
    return { passed: report.numPassedTests, failed: status && !names.length ? ['jest'] : names };
  } catch {
    return { passed: 0, failed: ['jest, which ended without a report'] };
  }
}
