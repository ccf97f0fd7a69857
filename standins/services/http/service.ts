import type { IncomingHttpHeaders, ServerResponse } from 'node:http';

import type { ChatWorld } from '../chat/world.ts';
import type { Message } from '../control/messages.ts';
import type { Fixtures } from '../fixtures.ts';
import type { Claims } from '../token.ts';
import { HttpError } from './http-error.ts';

/** A request, as the listener passes it to a handler. */
export interface ServiceRequest {
  /** The origin that the request was sent to, such as `http://localhost:4000`. */
  origin: string;
  /** The values of the route's `:parameters` in the path. */
  params: Record<string, string>;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** Parsed JSON, or the plain text if it isn't JSON. */
  body: unknown;
  /** The claims of the request's access token, if the service reads tokens and there is one. */
  caller?: Claims;
  data: Fixtures;
  /** Everybody who is connected to a chat. */
  chat: ChatWorld;
  /** Sends a text message or an e-mail. The stand-in phone shows it. */
  sendMessage: (message: Message) => void;
}

/** What a handler returns. */
export interface ServiceResponse {
  /** Default: 200. */
  status?: number;
  headers?: Record<string, string>;
  /**
   * Strings and buffers are sent unchanged, anything else as JSON. In JSON,
   * `{origin}` is replaced by the origin of the request, and `{outside}` by
   * the host that simulates sites outside the platform.
   */
  body?: unknown;
  /** Keeps the response open instead of sending a body. The function can write to it at any time. */
  stream?: (response: ServerResponse) => void;
}

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
export type Handler = (request: ServiceRequest) => ServiceResponse;

export interface Service {
  /**
   * Whether requests need a bearer token. An invalid or expired token gets a 401 in both
   * cases. Default: the service ignores the Authorization header.
   */
  token?: 'required' | 'optional';
  /** Allows pages on the same host to send and receive cookies. */
  cookies?: boolean;
  routes: { [route: `${Method} /${string}`]: Handler };
}

export function errorResponse(status: number, detail: string, headers = {}): ServiceResponse {
  return { status, headers, body: { errors: [{ detail }] } };
}

/** Returns the body if it is a JSON object. Otherwise the request gets a 400. */
export function readRecord(body: unknown): Record<string, unknown> {
  if (typeof body === 'object' && body !== null && !Array.isArray(body)) return { ...body };
  throw new HttpError(400, 'The body must be a JSON object.');
}
