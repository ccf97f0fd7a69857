/*
 * Writes responses with CORS headers, a serialised body and an ETag for conditional reads. `send`
 * and `sendPreflight` finish the response, while `openStream` sends just the headers and leaves
 * the writing to its caller. `send` builds the bytes first, because the tag and the length depend
 * on them.
 */
import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';

import { corsHeaders } from './cors.ts';
import { originOf, outsideHost } from './origin.ts';
import type { Service, ServiceResponse } from './service.ts';

export function sendPreflight(
  request: IncomingMessage,
  response: ServerResponse,
  service?: Service,
): void {
  response.writeHead(204, {
    ...corsHeaders(request, service),
    'access-control-allow-methods': 'GET, HEAD, POST, PUT, PATCH, DELETE',
    'access-control-allow-headers': request.headers['access-control-request-headers'] ?? '*',
    'access-control-max-age': '600',
  });
  response.end();
}

/** Sends the headers of a response that stays open. */
export function openStream(request: IncomingMessage, response: ServerResponse, type: string): void {
  response.useChunkedEncodingByDefault = false; // browsers report an error when a chunked response breaks off
  const headers = { 'content-type': type, 'cache-control': 'no-store' };
  // Flushed at once, because the client would otherwise see nothing until the first write.
  response.writeHead(200, { ...corsHeaders(request), ...headers }).flushHeaders();
}

/** Returns the status that was sent: 304 if the client has this response in its cache. */
export function send(
  request: IncomingMessage,
  response: ServerResponse,
  { status = 200, headers: ownHeaders, body }: ServiceResponse,
  service?: Service,
): number {
  const { bytes, type } = toBytes(body, request);
  // Later entries win, so a handler can replace the content type, as the images do to send a
  // string as SVG. Its header names must be in lower case, or both spellings would end up in the
  // object.
  const headers: Record<string, string | number> = {
    ...corsHeaders(request, service),
    ...type,
    ...ownHeaders,
  };

  const isRead = request.method === 'GET' || request.method === 'HEAD';
  if (isRead && (status === 200 || status === 206)) {
    // A tag set by the handler is kept. Otherwise it is a hash of the final bytes, so JSON that
    // contains the origin gets another tag under another host.
    headers.etag ??= `"${createHash('sha1').update(bytes).digest('base64url')}"`;
    // Weak tags count as equal to strong ones: `W/"a", "b"` is compared as `"a"` and `"b"`.
    const cachedTags = request.headers['if-none-match']
      ?.split(',')
      .map(tag => tag.trim().replace(/^W\//, ''));
    const isCached = cachedTags?.some(tag => tag === String(headers.etag) || tag === '*');
    if (status === 200 && isCached) status = 304;
  }

  // A HEAD request still gets the length that GET would have, but no bytes. 204 and 304 carry
  // neither a length nor a content type.
  const hasBody = status !== 204 && status !== 304;
  if (hasBody) headers['content-length'] = bytes.length;
  else delete headers['content-type'];
  response.writeHead(status, headers);
  response.end(hasBody && request.method !== 'HEAD' ? bytes : undefined);
  return status;
}

function toBytes(
  body: unknown,
  request: IncomingMessage,
): { bytes: Buffer; type?: { 'content-type': string } } {
  if (body === undefined) return { bytes: Buffer.alloc(0) };
  if (Buffer.isBuffer(body)) return { bytes: body };
  if (typeof body === 'string')
    return { bytes: Buffer.from(body), type: { 'content-type': 'text/plain; charset=utf-8' } };

  const origin = originOf(request);
  const json = JSON.stringify(body)
    .replaceAll('{origin}', origin)
    .replaceAll('{outside}', outsideHost(origin));
  return { bytes: Buffer.from(json), type: { 'content-type': 'application/json; charset=utf-8' } };
}
