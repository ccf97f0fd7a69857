/**
 * `npm start`: starts the stand-in services and the page of the stand-in shell, which shows Keld in a
 * browser. The terminal shows errors and warnings, and with `DEBUG=1 npm start` the whole log.
 */
import { createServer } from 'node:net';
import type { Readable } from 'node:stream';

import { startServices } from '../standins/services/server.ts';
import { ended, runBundler } from './project.ts';
import { reportProblems } from './reportProblems.ts';

/** Scripts that the first page loads later: the phone, Keld, and the church's home page. */
const lazyScripts = ['standins/shell/phone/start', 'index', 'packages/blocks/page/BlockPageApp'];

const isFree = (port: number) =>
  new Promise<boolean>(resolve => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, () => probe.close(() => resolve(true)));
  });

/** Returns this port, or the next one that is free: another "npm start" may run. */
async function findPort(port: number): Promise<number> {
  return (await isFree(port)) ? port : findPort(port + 1);
}

const usualServicesPort = 4000;
const servicesPort = await findPort(usualServicesPort);
if (servicesPort !== usualServicesPort)
  console.log(`Port ${usualServicesPort} is taken. The services use ${servicesPort}.`);
const services = await startServices({ port: servicesPort });

// the bundler takes its port only after seconds: the second of two starts at once looks further on
const shellPort = await findPort(8081 + servicesPort - usualServicesPort);
const address = `http://localhost:${shellPort}`;

console.log('Preparing the page. The first time this takes half a minute.');
// Expo writes its events as JSON to the file descriptor 3
const isVerbose = Boolean(process.env.DEBUG);
const bundling = runBundler(['start', '--web', '--port', String(shellPort)], {
  env: {
    KELD_STANDINS: '1',
    EXPO_PUBLIC_STANDINS_PORT: String(servicesPort), // for the settings of the page
    ...(!isVerbose && { LOG_EVENTS: '3' }),
  },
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
