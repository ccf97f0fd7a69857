import { spawnSync } from 'node:child_process';

import type { Outcome } from '../check.ts';
import { ended, root, runBundler } from '../project.ts';

const hosts = ['web', 'ios', 'android'];

/** Builds what ships, into `dist`, with the settings that KELD_SETTINGS names. */
export async function bundles(): Promise<Outcome> {
  const settings = process.env.KELD_SETTINGS ?? 'settings/example.ts (KELD_SETTINGS names others)';
  console.log(`  with ${settings}`);
  const commit = spawnSync('git', ['rev-parse', '--short=9', 'HEAD'], {
    cwd: root,
    encoding: 'utf8',
  });
  const env = { EXPO_PUBLIC_COMMIT_HASH: commit.stdout?.trim() ?? '' };

  const outcome: Outcome = { passed: 0, failed: [] };
  for (const host of hosts) {
    const status = await ended(
      runBundler(['export', '-p', host, '--output-dir', `dist/${host}`], {
        env,
        stdio: ['ignore', 'ignore', 'inherit'],
      }),
    );
    if (status === 0) outcome.passed++;
    else outcome.failed.push(`bundles: ${host}`);
  }
  return outcome;
}
