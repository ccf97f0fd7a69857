import type { IncomingMessage } from 'node:http';

import type { Service } from './service.ts';

/**
 * Headers that let pages of any origin read a response. A service with cookies exchanges them only
 * with pages on its own host, on any port.
 */
export function corsHeaders({ headers }: IncomingMessage, service?: Service) {
  const { origin = '', host } = headers;
  const isSameHost = URL.parse(origin)?.hostname === URL.parse(`http://${host}`)?.hostname;
  return {
    ...(service?.cookies && isSameHost
      ? { 'access-control-allow-origin': origin, 'access-control-allow-credentials': 'true' }
      : { 'access-control-allow-origin': '*' }),
    'access-control-expose-headers': 'etag, retry-after, prompt-phone-otp',
    vary: 'origin',
  };
}
