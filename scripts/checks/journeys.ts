import { existsSync, rmSync } from 'node:fs';

import type { Outcome } from '../check.ts';
import { findChromium } from '../chromium.ts';
import { builtShell, isPartOfNpmTest, runBundler } from '../project.ts';
import { findFailure } from './findFailure.ts';
import { runNodeTests } from './nodeTests.ts';

/** Builds the page that the journeys open, and installs a browser if there is none. */
export async function buildPage(): Promise<Outcome> {
  await findChromium();
  rmSync(builtShell, { recursive: true, force: true }); // nobody must test an old page
  const failed = await findFailure('the page for the journeys', options =>
    runBundler(['export', '-p', 'web', '--output-dir', builtShell], {
      env: { ...options.env, KELD_STANDINS: '1' },
      stdio: ['ignore', 'ignore', 'pipe'],
    }),
  );
  if (failed.length) rmSync(builtShell, { recursive: true, force: true }); // it is incomplete
  return { passed: 0, failed };
}

/** Runs the end-to-end tests in a real browser, with the stand-in services. */
export async function journeys(names: string[]): Promise<Outcome> {
  if (!isPartOfNpmTest) {
    const { failed } = await buildPage();
    if (failed.length) return { passed: 0, failed };
  }
  if (!existsSync(builtShell)) return { passed: 0, failed: ['journeys, for lack of their page'] };
  process.env.CHROME_PATH = await findChromium();
  return runNodeTests('tests/*.test.ts', names);
}
