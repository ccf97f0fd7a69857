import type { IncomingMessage } from 'node:http';

/** The address that a request came to. */
export function originOf(request: IncomingMessage): string {
  const { host = '' } = request.headers;
  const isHost = /^[\w.-]+(:\d+)?$|^\[[\da-f:]+\](:\d+)?$/i.test(host);
  return `http://${isHost ? host : `localhost:${request.socket.localPort}`}`;
}

/**
 * The host that plays whatever lies outside the platform: this same server under the other of the
 * machine's two names. Browsers, and the app's rules for tokens, take it for a stranger.
 */
export function outsideHost(origin: string): string {
  const { hostname, port } = new URL(origin);
  return `${hostname === 'localhost' ? '127.0.0.1' : 'localhost'}:${port}`;
}
