import type { IncomingMessage, ServerResponse } from 'node:http';

import { corsHeaders } from '../http/cors.ts';

/** A text message or an e-mail, such as one with a sign-in code. */
export interface Message {
  kind: 'phone' | 'email';
  /** The phone number or e-mail address. */
  to: string;
  text: string;
}

/**
 * Sends new messages to all connected phones. Each connection is a stream of server-sent events,
 * which browsers read with `EventSource`.
 */
export function createMessenger() {
  const phones = new Set<ServerResponse>();
  return {
    connect(request: IncomingMessage, response: ServerResponse): void {
      const headers = { 'content-type': 'text/event-stream', 'cache-control': 'no-store' };
      response.useChunkedEncodingByDefault = false; // browsers report an error when a chunked response breaks off
      response.writeHead(200, { ...corsHeaders(request), ...headers }).flushHeaders();
      phones.add(response);
      response.once('close', () => phones.delete(response));
    },
    sendMessage(message: Message): void {
      for (const phone of phones) phone.write(`data: ${JSON.stringify(message)}\n\n`);
    },
  };
}
