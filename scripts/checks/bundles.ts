import type { Outcome } from '../check.ts';
import { ended, run } from '../project.ts';
import { runNodeTests } from './nodeTests.ts';

/** Builds everything for a release, then tests the result. */
export async function bundles(): Promise<Outcome> {
  const env = { ...process.env, KELD_TRIAL: '1' };
  const status = await ended(run(process.execPath, ['scripts/build.ts'], { env }));
  if (status !== 0) return { passed: 0, failed: ['bundles'] };
  return runNodeTests('scripts/build/*.test.ts', []);
}
