/** `npm run build`: builds everything for a release, with the settings file in KELD_SETTINGS. */
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';

import packageJson from '../package.json' with { type: 'json' };
import { buildLibrary } from './build/library/library.ts';
import { buildPhone } from './build/phones.ts';
import { buildWeb } from './build/web.ts';
import { root } from './project.ts';

/**
 * An empty value counts as unset here and below. A relative path starts at the project's root, not
 * at the folder in which the command was run.
 */
const { KELD_SETTINGS } = process.env;
if (KELD_SETTINGS && !existsSync(path.resolve(root, KELD_SETTINGS))) {
  console.error(`KELD_SETTINGS is ${KELD_SETTINGS}, but there is no such file.`);
  process.exit(1);
}
console.log(
  `Building with ${KELD_SETTINGS || 'settings/example.ts (set KELD_SETTINGS to use another file)'}`,
);

/**
 * `spawnSync` doesn't throw if git can't be started: `stdout` is then null, and the commit becomes
 * an empty string.
 */
const git = spawnSync('git', ['rev-parse', '--short=9', 'HEAD'], { cwd: root, encoding: 'utf8' });
const commit = git.stdout?.trim() ?? '';

/**
 * The four builds run at the same time. `allSettled` waits for all of them even if one fails, so
 * that one run prints the reason of each failure.
 */
const built = await Promise.allSettled([
  buildWeb(commit),
  buildPhone('ios', commit),
  buildPhone('android', commit),
  buildLibrary(commit),
]);
const failures = built.filter(part => part.status === 'rejected');
for (const { reason } of failures) console.error(reason);
// Stops before the summary, which would otherwise list folders that a failed build may not have
// written.
if (failures.length) process.exit(1);

console.log(`
  dist/web           for a web server; open index.html for an example
  dist/ios           for the iOS app
  dist/android       for the Android app
  dist/keld.tgz      for other Expo projects
  dist/source-maps   for the crash-report service; don't publish them

Crash reports name this release "mobile@${packageJson.version}+${commit}".
`);
// the settings for the stand-ins take only from the example what no stand-in plays
const isTrial = KELD_SETTINGS && path.basename(KELD_SETTINGS) === 'standins.ts';
// This is only a warning: the build still ends successfully.
if (
  KELD_SETTINGS &&
  !isTrial &&
  readFileSync(path.resolve(root, KELD_SETTINGS), 'utf8').includes('example.org')
)
  console.warn(`${KELD_SETTINGS} still contains addresses of example.org. Replace them.`);
