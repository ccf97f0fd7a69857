import path from 'node:path';

import type { Outcome } from '../check.ts';
import { cache, runTool } from '../project.ts';
import { findFailure } from './findFailure.ts';

/** Code that runs in Node has other global types than code that runs in the app. */
const projects = ['tsconfig.json', 'tsconfig.node.json'];

export async function typecheck(): Promise<Outcome> {
  const failures = await Promise.all(
    projects.map(project => {
      const cacheFile = path.join(cache, `${path.basename(project, '.json')}.tsbuildinfo`);
      const args = ['--noEmit', '--incremental', '--tsBuildInfoFile', cacheFile, '-p', project];
      return findFailure(`typecheck: ${project}`, options =>
        runTool('typescript/bin/tsc', args, options),
      );
    }),
  );
  const failed = failures.flat();
  return { passed: projects.length - failed.length, failed };
}
