import type { Outcome } from '../check.ts';
import { ended, runTool } from '../project.ts';

const tools = [
  ['the rules of the code', 'eslint/bin/eslint.js', '--max-warnings=0'],
  [
    'the format (npx prettier --write . mends it)',
    'prettier/bin/prettier.cjs',
    '--check',
    '--log-level=warn',
  ],
];

export async function lint(files: string[]): Promise<Outcome> {
  const outcome: Outcome = { passed: 0, failed: [] };
  for (const [what, tool, ...options] of tools) {
    const status = await ended(runTool(tool, [...options, ...(files.length ? files : ['.'])]));
    if (status === 0) outcome.passed++;
    else outcome.failed.push(`lint: ${what}`);
  }
  return outcome;
}
