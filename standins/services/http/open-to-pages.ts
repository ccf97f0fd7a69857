import type { IncomingMessage } from 'node:http';
import type { Service } from './service.ts';

/**
 * Lets pages read an answer, and the headers that the app needs from it. A service that keeps
 * cookies also takes and gives them, but only to pages of its own host, whatever their port.
 */
export function openToPages(request: IncomingMessage, service?: Service): Record<string, string> {
  const { origin = '', host } = request.headers;
  const exposed = { 'access-control-expose-headers': 'etag, retry-after, prompt-phone-otp' };
  if (!service?.cookies) return { 'access-control-allow-origin': '*', ...exposed };

  const isNeighbour = URL.parse(origin)?.hostname === URL.parse(`http://${host}`)?.hostname;
  return {
    ...(isNeighbour
      ? { 'access-control-allow-origin': origin, 'access-control-allow-credentials': 'true' }
      : { 'access-control-allow-origin': '*' }),
    vary: 'origin',
    ...exposed,
  };
}
