import type { Outcome } from '../check.ts';
import { findChromium } from '../chromium.ts';
import { builtShell, ended, runBundler } from '../project.ts';
import { runNodeTests } from './nodeTests.ts';

/** Runs the end-to-end tests in a real browser, with the stand-in services. */
export async function journeys(names: string[]): Promise<Outcome> {
  process.env.CHROME_PATH = await findChromium();
  const building = runBundler(['export', '-p', 'web', '--output-dir', builtShell], {
    env: { KELD_STANDINS: '1' },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  if ((await ended(building)) !== 0) return { passed: 0, failed: ['journeys: building the page'] };

  return runNodeTests('tests/*.test.ts', names);
}
