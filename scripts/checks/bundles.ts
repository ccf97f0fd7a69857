import { existsSync, rmSync } from 'node:fs';

import { dist } from '../build/bundle.ts';
import type { Outcome } from '../check.ts';
import { isPartOfNpmTest, run } from '../project.ts';
import { findFailure } from './findFailure.ts';
import { runNodeTests } from './nodeTests.ts';

/** Builds everything for a release. */
export async function buildRelease(): Promise<Outcome> {
  rmSync(dist, { recursive: true, force: true }); // nobody must test an old release
  const failed = await findFailure('the release build', ({ env }) =>
    run(process.execPath, ['scripts/build.ts'], {
      env: { ...env, KELD_TRIAL: '1' },
      stdio: ['ignore', 'inherit', 'pipe'], // errors are on the last one
    }),
  );
  if (failed.length) rmSync(dist, { recursive: true, force: true }); // it is incomplete
  return { passed: 0, failed };
}

/** Tests what the build of a release has written. */
export async function bundles(names: string[]): Promise<Outcome> {
  if (!isPartOfNpmTest) {
    const { failed } = await buildRelease();
    if (failed.length) return { passed: 0, failed };
  }
  if (!existsSync(dist)) return { passed: 0, failed: ['bundles, for lack of the release'] };
  return runNodeTests('scripts/build/*.test.ts', names);
}
