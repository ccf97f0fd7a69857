import type { Outcome } from '../check.ts';
import { run } from '../project.ts';
import { findFailure } from './findFailure.ts';
import { runNodeTests } from './nodeTests.ts';

/** Builds everything for a release, then tests the result. */
export async function bundles(): Promise<Outcome> {
  const failed = await findFailure('the release build', options =>
    // errors are on the other output
    run(process.execPath, ['scripts/build.ts'], {
      ...options,
      stdio: ['ignore', 'inherit', 'pipe'],
    }),
  );
  if (failed.length) return { passed: 0, failed };
  return runNodeTests('scripts/build/*.test.ts', []);
}
