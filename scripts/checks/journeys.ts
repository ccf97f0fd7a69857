import { existsSync, rmSync } from 'node:fs';

import type { Outcome } from '../check.ts';
import { findChromium } from '../chromium.ts';
import { builtShell, ended, isPartOfNpmTest, runBundler } from '../project.ts';
import { runNodeTests } from './nodeTests.ts';

/** Builds the page that the journeys open, and installs a browser if there is none. */
export async function buildPage(): Promise<Outcome> {
  await findChromium();
  rmSync(builtShell, { recursive: true, force: true }); // nobody must test an old page
  const building = runBundler(['export', '-p', 'web', '--output-dir', builtShell], {
    env: { KELD_STANDINS: '1' },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  const failed = (await ended(building)) === 0 ? [] : ['the page for the journeys'];
  return { passed: 0, failed };
}

/** Runs the end-to-end tests in a real browser, with the stand-in services. */
export async function journeys(names: string[]): Promise<Outcome> {
  if (!isPartOfNpmTest) await buildPage();
  if (!existsSync(builtShell)) return { passed: 0, failed: ['journeys, for lack of their page'] };
  process.env.CHROME_PATH = await findChromium();
  return runNodeTests('tests/*.test.ts', names);
}
