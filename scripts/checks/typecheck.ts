import type { Outcome } from '../check.ts';
import { ended, runTool } from '../project.ts';

/** What runs on Node knows other things than what runs in the app. */
const projects = ['tsconfig.json', 'tsconfig.node.json'];

export async function typecheck(): Promise<Outcome> {
  const statuses = await Promise.all(
    projects.map(project => ended(runTool('typescript/bin/tsc', ['--noEmit', '-p', project]))),
  );
  const failed = projects.filter((_, index) => statuses[index] !== 0);
  return {
    passed: projects.length - failed.length,
    failed: failed.map(project => `typecheck: ${project}`),
  };
}
