import type { IncomingHttpHeaders } from 'node:http';

import type { Fixtures } from '../fixtures.ts';
import type { Claims } from '../token.ts';
import { Refusal } from './refusal.ts';

/** One request, as a service sees it. */
export interface Call {
  /** The address of this server, as the caller knows it. */
  origin: string;
  /** What the route's `:names` stand for in this request's path. */
  params: Record<string, string>;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** Parsed when it was sent as JSON, else the text. */
  body: unknown;
  /** Who asks, when the request carries a valid token. */
  caller?: Claims;
  data: Fixtures;
}

/** A service's answer. Status 200 unless it says otherwise. */
export interface Answer {
  status?: number;
  headers?: Record<string, string>;
  /**
   * Text and bytes go out as they are, anything else as JSON. In JSON,
   * `{origin}` becomes the address that the request came to, and `{outside}`
   * the host that plays sites outside the platform.
   */
  body?: unknown;
}

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
export type Handler = (call: Call) => Answer;

export interface Service {
  /**
   * Whether requests must carry a bearer token, or may. Either way a token that
   * is malformed or has expired is refused. Without this, Authorization is not read.
   */
  token?: 'required' | 'optional';
  /** Whether it keeps cookies, which pages of the same host may then send. */
  cookies?: boolean;
  routes: { [route: `${Method} /${string}`]: Handler };
}

export function errorAnswer(status: number, detail: string, headers = {}): Answer {
  return { status, headers, body: { errors: [{ detail }] } };
}

/** The JSON record that a write must bring. */
export function readRecord(body: unknown): Record<string, unknown> {
  if (typeof body === 'object' && body !== null && !Array.isArray(body)) return { ...body };
  throw new Refusal(400, 'Send a JSON record.');
}
