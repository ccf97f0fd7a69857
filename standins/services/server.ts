import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import { createRequestListener } from './http/listener.ts';
import { services } from './services.ts';

export interface RunningServices {
  port: number;
  origin: string;
  close(): Promise<void>;
}

/** Starts a server with all services and its own copy of the data. Port 0 chooses a free port. */
export async function startServices({
  port = 4000,
}: { port?: number } = {}): Promise<RunningServices> {
  const listener = createRequestListener(services);
  const server = await listen(listener, '127.0.0.1', port);
  const { port: actualPort } = server.address() as AddressInfo;
  const servers = [server];
  const close = async () => {
    await Promise.all(servers.map(closeServer));
  };

  // "localhost" can mean 127.0.0.1 or ::1, depending on the browser and on Node: listen on both
  try {
    servers.push(await listen(listener, '::1', actualPort));
  } catch (error) {
    const machineHasIPv6 = !['EADDRNOTAVAIL', 'EAFNOSUPPORT'].includes(
      (error as NodeJS.ErrnoException).code ?? '',
    );
    if (machineHasIPv6) {
      await close();
      if (port === 0) return startServices({ port }); // the chosen port is in use on ::1
      throw error;
    }
  }
  return { port: actualPort, origin: `http://localhost:${actualPort}`, close };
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
