import type { IncomingMessage } from 'node:http';

/** The origin that a request was sent to, such as `http://localhost:4000`. */
export function originOf(request: IncomingMessage): string {
  const { host = '' } = request.headers;
  const isValid = /^[\w.-]+(:\d+)?$|^\[[\da-f:]+\](:\d+)?$/i.test(host);
  return `http://${isValid ? host : `localhost:${request.socket.localPort}`}`;
}

/**
 * A host that simulates sites outside the platform. It is this same server under another name:
 * `127.0.0.1` instead of `localhost`, or the reverse. Browsers and the app treat it as a foreign
 * host, which gets no tokens or cookies of the platform.
 */
export function outsideHost(origin: string): string {
  const { hostname, port } = new URL(origin);
  return `${hostname === 'localhost' ? '127.0.0.1' : 'localhost'}:${port}`;
}
