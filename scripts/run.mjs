/**
 * Every npm script starts here. This installs the packages if they are missing or have changed, then
 * runs a script of this folder with the project's own Node. Only this file must also run with older
 * versions of Node, because it may be the first command after `git clone`.
 */
import { spawn } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { createInterface } from 'node:readline';
import { fileURLToPath } from 'node:url';

import './endWithParent.mjs';

const inProject = path => fileURLToPath(new URL(`../${path}`, import.meta.url));

/** npm keeps a list of what it installed. An interrupted installation leaves none. */
function areInstalled() {
  const packagesOf = path => JSON.parse(readFileSync(inProject(path), 'utf8')).packages;
  try {
    const installed = packagesOf('node_modules/.package-lock.json');
    return Object.entries(packagesOf('package-lock.json')).every(
      ([path, { optional, version }]) => !path || optional || installed[path]?.version === version,
    );
  } catch {
    return false;
  }
}

/** URLs of the packages that npm has downloaded so far. */
const downloaded = new Set();

/** Installs all packages and prints the progress. The timeouts and retries are in `.npmrc`. */
function install() {
  const npm = spawn('npm', ['ci', '--loglevel=http', '--no-progress'], {
    cwd: inProject('.'),
    shell: process.platform === 'win32',
    stdio: ['inherit', 'inherit', 'pipe'],
  });
  process.on('exit', () => npm.kill());
  let isConnectionLost = false;
  let lastResponseAt = Date.now();
  createInterface({ input: npm.stderr }).on('line', line => {
    const [, url] = /^npm http fetch GET \d+ (\S+)/.exec(line) ?? [];
    if (url) lastResponseAt = Date.now();
    if (url?.endsWith('.tgz')) downloaded.add(url);
    if (/^npm \S+ code (E\w*TIME\w+|FETCH_ERROR|ECONN\w+|EAI_AGAIN)/.test(line))
      isConnectionLost = true;
    if (!/^npm (http|notice|warn|WARN)/.test(line)) console.error(line);
  });

  const progressTimer = setInterval(() => {
    const idleSeconds = Math.round((Date.now() - lastResponseAt) / 1000);
    const warning = idleSeconds < 10 ? '' : `, nothing new for ${idleSeconds} s`;
    console.log(`  ${downloaded.size} packages downloaded${warning}`);
  }, 10_000);

  return new Promise(resolve =>
    npm.on('close', status => {
      clearInterval(progressTimer);
      resolve({ isDone: status === 0, isConnectionLost });
    }),
  );
}

if (!areInstalled()) {
  console.log('Installing packages. This takes about a minute, and happens only when they change.');
  for (;;) {
    const before = downloaded.size;
    const { isDone, isConnectionLost } = await install();
    if (isDone) break;
    if (!isConnectionLost || downloaded.size === before) {
      console.error('The packages could not be installed: npm says why above.');
      process.exit(1);
    }
    console.log('The connection was lost. Trying again with the packages that are still missing.');
  }
}

const isWindows = process.platform === 'win32';
const node = inProject(`node_modules/node/bin/node${isWindows ? '.exe' : ''}`);
if (!existsSync(node)) {
  console.error('Node 24 is missing. Let npm run its installer: npm rebuild node');
  process.exit(1);
}

const [script, ...args] = process.argv.slice(2);
const watch = new URL('endWithParent.mjs', import.meta.url).href;
const child = spawn(node, ['--import', watch, inProject(`scripts/${script}.ts`), ...args], {
  stdio: 'inherit',
  detached: !isWindows, // it leads a group of processes, which can be ended together
});

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.on(signal, () => process.kill(isWindows ? child.pid : -child.pid, signal));
}
child.on('exit', (code, signal) => process.exit(code ?? (signal === 'SIGINT' ? 130 : 1)));
