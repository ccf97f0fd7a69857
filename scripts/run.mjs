/**
 * Every npm script starts here, also as the first command after `git clone`: installs the packages
 * when they are missing or have changed, then runs a script of this folder with the project's own
 * Node. So this file alone must run on whatever Node the machine has.
 */
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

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

if (!areInstalled()) {
  console.log('Installing packages. This takes about a minute, and happens only when they change.');
  const { status } = spawnSync('npm', ['ci', '--loglevel=error', '--no-progress'], {
    cwd: inProject('.'),
    shell: process.platform === 'win32',
    stdio: 'inherit',
  });
  if (status !== 0) {
    console.error('The packages could not be installed: npm says why above.');
    process.exit(1);
  }
}

const node = inProject(`node_modules/node/bin/node${process.platform === 'win32' ? '.exe' : ''}`);
if (!existsSync(node)) {
  console.error('Node 24 is missing. Let npm run its installer: npm rebuild node');
  process.exit(1);
}

const [script, ...args] = process.argv.slice(2);
const child = spawn(node, [inProject(`scripts/${script}.ts`), ...args], { stdio: 'inherit' });

// Ctrl+C reaches the child by itself; this process only waits for it to tidy up
process.on('SIGINT', () => {});
process.on('SIGTERM', () => child.kill('SIGTERM'));
child.on('exit', (code, signal) => process.exit(code ?? (signal === 'SIGINT' ? 130 : 1)));
