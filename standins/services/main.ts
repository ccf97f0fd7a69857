/*
 * Starts the services on the port from `--port`, or on 4000, and closes them on an interrupt or
 * termination signal.
 */
import { parseArgs } from 'node:util';

import { startServices } from './server.ts';

const { values } = parseArgs({ options: { port: { type: 'string', default: '4000' } } });
const port = Number(values.port);

try {
  const services = await startServices({ port });
  console.log(`Services: ${services.origin}`);
  // `once` removes the handler, so a second signal of the same kind ends a process that is slow to
  // close.
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => void services.close());
} catch (error) {
  const { code } = error as NodeJS.ErrnoException;
  if (code === 'EADDRINUSE')
    console.error(`Port ${port} is in use. Stop the other process, or choose a port with --port.`);
  else console.error(error);
  process.exitCode = 1;
}
