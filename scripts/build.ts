/** Builds into `dist` what ships, with the settings that KELD_SETTINGS names: `npm run build`. */
import { spawnSync } from 'node:child_process';
import path from 'node:path';

import { buildLibrary } from './build/library/library.ts';
import { buildPhone } from './build/phones.ts';
import { buildWeb } from './build/web.ts';
import { root } from './project.ts';

const { KELD_SETTINGS = 'settings/example.ts (KELD_SETTINGS names others)' } = process.env;
console.log(`Building with ${KELD_SETTINGS}`);

const git = spawnSync('git', ['rev-parse', '--short=9', 'HEAD'], { cwd: root, encoding: 'utf8' });
const commit = git.stdout?.trim() ?? '';

const built = await Promise.allSettled([
  buildWeb(commit),
  buildPhone('ios', commit),
  buildPhone('android', commit),
  buildLibrary(commit),
]);
const failures = built.filter(part => part.status === 'rejected').map(({ reason }) => reason);
for (const failure of failures) console.error(failure);
if (failures.length) process.exit(1);

console.log(`
  dist/web           for a web server; its index.html shows how to use it
  dist/ios           for the resources of the iOS app
  dist/android       for src/main of the Android app
  ${path.relative(root, (built[3] as PromiseFulfilledResult<string>).value)}  for other Expo projects
  dist/source-maps   for the crash-report service, and for nobody else
`);
