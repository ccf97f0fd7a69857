import { createHash } from 'node:crypto';
import {
  copyFileSync,
  existsSync,
  globSync,
  mkdirSync,
  readFileSync,
  renameSync,
  rmSync,
} from 'node:fs';
import path from 'node:path';

import type { Outcome } from '../check.ts';
import { cache, root, runTool } from '../project.ts';
import { findFailure } from './findFailure.ts';

const tools = [
  // only the second tool checks texts and other JSON files
  ['the rules of the code', 'eslint/bin/eslint.js', '--max-warnings=0', '--no-warn-ignored'],
  [
    'the format (npx prettier --write . fixes it)',
    'prettier/bin/prettier.cjs',
    '--check',
    '--log-level=warn',
  ],
];

export async function lint(files: string[]): Promise<Outcome> {
  const outcome: Outcome = { passed: 0, failed: [] };
  const folder = path.join(cache, 'lint', hashProject());
  if (!existsSync(folder)) rmSync(path.dirname(folder), { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  for (const [what, tool, ...options] of tools) {
    // failures are never cached: another file may fix them
    const cacheFile = path.join(folder, path.basename(tool));
    const newCacheFile = `${cacheFile}.new`;
    if (existsSync(cacheFile)) copyFileSync(cacheFile, newCacheFile);
    else rmSync(newCacheFile, { force: true });
    const cacheOptions = [
      '--cache',
      '--cache-strategy=content',
      `--cache-location=${newCacheFile}`,
    ];
    const paths = files.length ? files : ['.'];
    const args = [...options, ...cacheOptions, ...paths];
    const failed = await findFailure(`lint: ${what}`, output => runTool(tool, args, output));
    outcome.failed.push(...failed);
    if (failed.length) continue;
    if (existsSync(newCacheFile)) renameSync(newCacheFile, cacheFile); // there is none for text files
    outcome.passed++;
  }
  return outcome;
}

/**
 * The key of the cache. Both tools skip files that passed and have not changed since, but the rule
 * against import cycles also depends on other files. A new cycle always contains a changed file,
 * which is checked and fails, unless an unchanged import now resolves to a different file. So the
 * cache is dropped when files are added or removed, or when settings or packages change.
 */
function hashProject() {
  const folders = '{packages,scripts,settings,standins,tests}';
  const names = globSync(`${folders}/**/*.{cjs,js,json,mjs,ts,tsx}`, { cwd: root }).sort();
  const settings = [
    'package-lock.json',
    ...globSync('{.prettier*,*.{js,json,mjs}}', { cwd: root }),
  ];
  const hash = createHash('sha256').update(names.join());
  for (const file of settings.sort()) hash.update(readFileSync(path.join(root, file)));
  return hash.digest('hex').slice(0, 16);
}
