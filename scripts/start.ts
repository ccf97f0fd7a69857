/**
 * `npm start`: starts the stand-in services and the page of the stand-in shell, which shows Keld in a
 * browser. The terminal shows errors and warnings, and with `DEBUG=1 npm start` the whole log.
 */
import { createServer } from 'node:net';
import type { Readable } from 'node:stream';

import { startServices } from '../standins/services/server.ts';
import { ended, runBundler } from './project.ts';
import { reportProblems } from './reportProblems.ts';

const servicesPort = 4000;
const shellPort = 8081;
const address = `http://localhost:${shellPort}`;

/** Scripts that the first page loads later: the phone, Keld, and the church's home page. */
const lazyScripts = ['standins/shell/phone/start', 'index', 'packages/blocks/page/BlockPageApp'];

const isFree = (port: number) =>
  new Promise<boolean>(resolve => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, () => probe.close(() => resolve(true)));
  });

for (const port of [servicesPort, shellPort]) {
  if (await isFree(port)) continue;
  console.error(
    `Port ${port} is taken, perhaps by another "npm start". End what uses it, then start again.`,
  );
  process.exit(1);
}

const services = await startServices({ port: servicesPort });

console.log('Preparing the page. The first time this takes half a minute.');
// Expo writes its events as JSON to the file descriptor 3
const isVerbose = Boolean(process.env.DEBUG);
const bundling = runBundler(['start', '--web', '--port', String(shellPort)], {
  env: { KELD_STANDINS: '1', ...(!isVerbose && { LOG_EVENTS: '3' }) },
  stdio: ['ignore', isVerbose ? 'inherit' : 'ignore', 'inherit', 'pipe'],
});
reportProblems(bundling.stdio[3] as Readable);

const stop = () => bundling.kill('SIGTERM');
process.on('SIGINT', stop);
process.on('SIGTERM', stop);

prepare().then(() =>
  console.log(
    `\n  Keld is ready: ${address}\n\n  Ctrl+C ends it. DEBUG=1 npm start shows the whole log.\n`,
  ),
);

/** Requests the scripts of the first page once, so that they are built when somebody opens it. */
async function prepare() {
  for (;;) {
    try {
      const page = await (await fetch(address)).text();
      const script = /<script src="([^"]+)"/.exec(page)![1].replaceAll('&amp;', '&');
      const lazyPaths = lazyScripts.map(
        name => script.replace('/index.ts', `/${name}`) + '&modulesOnly=true&runModule=false',
      );
      for (const path of [script, ...lazyPaths]) {
        await (await fetch(new URL(path, address))).arrayBuffer();
      }
      return;
    } catch {
      await new Promise(resolve => setTimeout(resolve, 200));
    }
  }
}

const status = await ended(bundling);
await services.close();
process.exit(status); // `prepare` may still be waiting for the page
