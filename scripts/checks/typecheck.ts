import path from 'node:path';

import type { Outcome } from '../check.ts';
import { cache, ended, runTool } from '../project.ts';

/** Code that runs in Node has other global types than code that runs in the app. */
const projects = ['tsconfig.json', 'tsconfig.node.json'];

export async function typecheck(): Promise<Outcome> {
  const statuses = await Promise.all(
    projects.map(project => {
      const cacheFile = path.join(cache, `${path.basename(project, '.json')}.tsbuildinfo`);
      const options = ['--noEmit', '--incremental', '--tsBuildInfoFile', cacheFile];
      return ended(runTool('typescript/bin/tsc', [...options, '-p', project]));
    }),
  );
  const failed = projects.filter((_, index) => statuses[index] !== 0);
  return {
    passed: projects.length - failed.length,
    failed: failed.map(project => `typecheck: ${project}`),
  };
}
