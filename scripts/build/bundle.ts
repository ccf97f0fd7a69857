import path from 'node:path';

import { ended, root, runBundler } from '../project.ts';

export const dist = path.join(root, 'dist');

/** For the crash-report service. They lie apart, so that nobody publishes them by accident. */
export const sourceMaps = path.join(dist, 'source-maps');

/** Runs the bundler for something that ships. It says itself what is wrong. */
export async function bundle(commit: string, args: string[]) {
  const bundling = runBundler(args, {
    env: { EXPO_PUBLIC_COMMIT_HASH: commit },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  if ((await ended(bundling)) !== 0) throw new Error(`The bundler failed: expo ${args.join(' ')}`);
}
