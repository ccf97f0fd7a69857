import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import { createRequestListener } from './http/listener.ts';
import { services } from './services.ts';

export interface RunningServices {
  port: number;
  origin: string;
  close(): Promise<void>;
}

/** Starts a copy of all services with data of its own. Port 0 takes a free one. */
export async function startServices({
  port = 4000,
}: { port?: number } = {}): Promise<RunningServices> {
  const listener = createRequestListener(services);
  const server = await listen(listener, '127.0.0.1', port);
  const { port: taken } = server.address() as AddressInfo;
  const servers = [server];
  const close = async () => {
    await Promise.all(servers.map(closeServer));
  };

  // Browsers and Node may take "localhost" for either address, so both answer.
  try {
    servers.push(await listen(listener, '::1', taken));
  } catch (error) {
    const machineHasIPv6 = !['EADDRNOTAVAIL', 'EAFNOSUPPORT'].includes(
      (error as NodeJS.ErrnoException).code ?? '',
    );
    if (machineHasIPv6) {
      await close();
      if (port === 0) return startServices({ port });
      throw error;
    }
  }
  return { port: taken, origin: `http://localhost:${taken}`, close };
}

function listen(listener: RequestListener, host: string, port: number): Promise<Server> {
  const server = createServer(listener);
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, () => resolve(server));
  });
}

function closeServer(server: Server): Promise<void> {
  return new Promise(resolve => {
    server.close(() => resolve());
    server.closeAllConnections();
  });
}
