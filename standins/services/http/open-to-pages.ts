import type { IncomingMessage } from 'node:http';

import type { Service } from './service.ts';

/**
 * Lets pages read an answer, and the headers that the app needs from it. A service that keeps
 * cookies also exchanges them, but only with pages of its own host, whatever their port.
 */
export function openToPages({ headers }: IncomingMessage, service?: Service) {
  const { origin = '', host } = headers;
  const isNeighbour = URL.parse(origin)?.hostname === URL.parse(`http://${host}`)?.hostname;
  return {
    ...(service?.cookies && isNeighbour
      ? { 'access-control-allow-origin': origin, 'access-control-allow-credentials': 'true' }
      : { 'access-control-allow-origin': '*' }),
    'access-control-expose-headers': 'etag, retry-after, prompt-phone-otp',
    vary: 'origin',
  };
}
