import path from 'node:path';

import { ended, root, runBundler } from '../project.ts';

export const dist = path.join(root, 'dist');

/** Source maps have their own folder, so that nobody publishes them by mistake. */
export const sourceMaps = path.join(dist, 'source-maps');

/** Runs an Expo command for a release. Throws if it fails; the command itself prints the reason. */
export async function bundle(commit: string, args: string[], env: NodeJS.ProcessEnv = {}) {
  // several bundlers run at the same time
  const bundler = runBundler([...args, '--max-workers', '2'], {
    env: { EXPO_PUBLIC_COMMIT_HASH: commit, ...env },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  if ((await ended(bundler)) !== 0) throw new Error(`Failed: expo ${args.join(' ')}`);
}
