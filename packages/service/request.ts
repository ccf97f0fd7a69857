import { isWebPage } from '~/kit/utilities/failures';

import { headerOf, type HeaderRecord, mergeHeaders } from './headers';

export interface TextResponse {
  status: number;
  /** All names are in lower case. */
  headers: HeaderRecord;
  text: string;
}

export interface HttpResponse extends TextResponse {
  /** The body, parsed if it is JSON, and otherwise as text. */
  data: any;
}

/** A failed request. `response` is missing when none arrived or it was incomplete. */
export class HttpError extends Error {
  constructor(
    message: string,
    readonly response?: HttpResponse,
  ) {
    super(message);
  }
}

const readTimeoutMs = 60_000;

/** Reads a response to its end, and calls `onData` whenever a part of it has arrived. */
async function readText(response: Response, onData: () => void) {
  const reader = response.body?.getReader();
  if (!reader) return response.text();
  const parts: Uint8Array[] = [];
  for (;;) {
    const { done, value } = await reader.read();
    if (done) break;
    parts.push(value);
    onData();
  }
  const bytes = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let end = 0;
  for (const part of parts) {
    bytes.set(part, end);
    end += part.length;
  }
  return new TextDecoder().decode(bytes);
}

async function readResponse(response: Response, onData: () => void): Promise<TextResponse> {
  onData();
  const headers: HeaderRecord = {};
  response.headers.forEach((value, name) => {
    // phones include cookies here, and the cache stores these headers
    if (name.toLowerCase() !== 'set-cookie') headers[name.toLowerCase()] = value;
  });
  return { status: response.status, headers, text: await readText(response, onData) };
}

interface SendOptions {
  timeoutMs?: number;
  signal?: AbortSignal;
  /** The answer to the same request, if it has been sent already. */
  sent?: Promise<Response>;
}

/**
 * Sends a request and reads the whole response, whatever its status. With `timeoutMs` it gives up when
 * nothing arrives for so long. Don't set it for a write: the service may still accept a gift after the
 * app has reported an error.
 */
export async function send(
  url: string,
  init: RequestInit,
  { timeoutMs, signal, sent }: SendOptions,
): Promise<TextResponse> {
  const connection = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let cancel = () => {};
  let startTimer = () => {};

  // a race, because on some phones an aborted `fetch` never rejects
  const aborted = new Promise<never>((_, reject) => {
    const abort = (reason: string) => {
      reject(new HttpError(reason));
      connection.abort();
    };
    cancel = () => abort('The request was cancelled');
    startTimer = () => {
      clearTimeout(timer);
      if (timeoutMs) timer = setTimeout(abort, timeoutMs, 'The request timed out');
    };
  });
  signal?.addEventListener('abort', cancel);
  if (signal?.aborted) cancel();

  startTimer();
  try {
    return await Promise.race([
      aborted,
      (sent ?? fetch(url, { ...init, signal: connection.signal })).then(response =>
        readResponse(response, startTimer),
      ),
    ]);
  } finally {
    timeoutMs = undefined; // data can still arrive after an abort
    clearTimeout(timer);
    signal?.removeEventListener('abort', cancel);
  }
}

/** Finds `null` as an item of a list, but not as the value of a field. */
const nullInList = /[[,]\s*null\s*[\],]/;

const withoutNulls = (_name: string, value: unknown) =>
  Array.isArray(value) ? value.filter(item => item !== null) : value;

/** Leaves out items that are `null`, so that one missing record doesn't take away a whole page. */
const parse = (text: string) => {
  try {
    return JSON.parse(text, nullInList.test(text) ? withoutNulls : undefined);
  } catch {
    return text;
  }
};

/** Whether a JSON body is incomplete because the connection was lost. It must not be cached. */
const isCutOff = ({ data }: HttpResponse) => typeof data === 'string' && /^\s*[[{]/.test(data);

export interface HttpRequest extends Pick<SendOptions, 'signal' | 'sent'> {
  url: string;
  method: string;
  headers?: HeaderRecord;
  /** Sent as JSON. */
  data?: unknown;
}

/**
 * Sends a request. Rejects with an `HttpError` unless the status is 200–299, or 304 for a read. A web
 * page is accepted only if the header "Accept" asks for one.
 */
export async function request({
  url,
  method,
  headers,
  data,
  signal,
  sent,
}: HttpRequest): Promise<HttpResponse> {
  const isRead = method === 'GET';
  const hasBody = data !== undefined;
  const init = {
    method,
    headers: mergeHeaders(hasBody && { 'Content-Type': 'application/json' }, headers),
    body: hasBody ? JSON.stringify(data) : undefined,
  };
  const answer = await send(url, init, {
    timeoutMs: isRead ? readTimeoutMs : undefined,
    signal,
    sent,
  });
  const response = { ...answer, data: parse(answer.text) };
  const { status } = response;
  const isAccepted = (status >= 200 && status < 300) || (isRead && status === 304);
  if (!isAccepted) throw new HttpError(`The service answered with status ${status}`, response);
  if (isRead && isCutOff(response)) throw new HttpError('Incomplete response');
  const wantsPage = headerOf(headers, 'Accept')?.includes('html');
  // a public network has answered, and its page must not replace a stored response
  if (!wantsPage && isWebPage(response.text)) throw new HttpError('The response is a web page');
  return response;
}
