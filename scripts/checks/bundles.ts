import type { Outcome } from '../check.ts';
import { run } from '../project.ts';
import { findFailure } from './findFailure.ts';
import { runNodeTests } from './nodeTests.ts';

/** Builds everything for a release, then tests the result. */
export async function bundles(): Promise<Outcome> {
  const failed = await findFailure('the release build', ({ env }) =>
    run(process.execPath, ['scripts/build.ts'], {
      env: { ...env, KELD_TRIAL: '1' },
      stdio: ['ignore', 'inherit', 'pipe'], // errors are on the last one
    }),
  );
  if (failed.length) return { passed: 0, failed };
  return runNodeTests('scripts/build/*.test.ts', []);
}
