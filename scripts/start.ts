/** Opens Keld in a browser: the stand-in services, and the page that plays the native shell. */
import { createServer } from 'node:net';

import { startServices } from '../standins/services/server.ts';
import { ended, runBundler } from './project.ts';

const servicesPort = 4000;
const shellPort = 8081;
const address = `http://localhost:${shellPort}`;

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
const bundling = runBundler(['start', '--web', '--port', String(shellPort)], {
  env: { KELD_STANDINS: '1' },
  stdio: ['ignore', 'pipe', 'inherit'],
});

const stop = () => bundling.kill('SIGTERM');
process.on('SIGINT', stop);
process.on('SIGTERM', stop);

let isReady = false;
bundling.stdout!.on('data', (text: Buffer) => isReady && process.stdout.write(text));
prepare().then(() => {
  isReady = true;
  console.log(`\n  Keld is ready: ${address}\n\n  Ctrl+C ends it.\n`);
});

/** Asks for the page and its script once, so that the first person needn't wait for them. */
async function prepare() {
  for (;;) {
    try {
      const page = await (await fetch(address)).text();
      const script = /<script src="([^"]+)"/.exec(page)![1].replaceAll('&amp;', '&');
      await (await fetch(new URL(script, address))).arrayBuffer();
      return;
    } catch {
      await new Promise(resolve => setTimeout(resolve, 200));
    }
  }
}

const status = await ended(bundling);
await services.close();
process.exit(status); // the page may still be awaited, and will never come
