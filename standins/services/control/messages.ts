import type { IncomingMessage, ServerResponse } from 'node:http';

import { openStream } from '../http/send.ts';

/** A text message or an e-mail, such as one with a sign-in code, or a push notification of a chat. */
export interface Message {
  kind: 'phone' | 'email' | 'chat';
  /** The phone number, e-mail address or push token. */
  to: string;
  text: string;
  /** For a push notification: its title, and what the chat service tells the app. */
  title?: string;
  payload?: object;
}

/**
 * Sends new messages to all connected phones. Each connection is a stream of server-sent events,
 * which browsers read with `EventSource`.
 */
export function createMessenger() {
  const phones = new Set<ServerResponse>();
  return {
    connect(request: IncomingMessage, response: ServerResponse): void {
      openStream(request, response, 'text/event-stream');
      phones.add(response);
      response.once('close', () => phones.delete(response));
    },
    sendMessage(message: Message): void {
      for (const phone of phones) phone.write(`data: ${JSON.stringify(message)}\n\n`);
    },
  };
}
