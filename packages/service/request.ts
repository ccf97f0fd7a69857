import { type HeaderRecord, mergeHeaders } from './headers';

export interface TextResponse {
  status: number;
  /** All names are in lower case. */
  headers: HeaderRecord;
  text: string;
}

/** A response whose body is parsed if it is JSON, and otherwise a string. */
export type HttpResponse = Omit<TextResponse, 'text'> & { data: any };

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

async function readResponse(response: Response): Promise<TextResponse> {
  const headers: HeaderRecord = {};
  response.headers.forEach((value, name) => {
    // phones include cookies here, and the cache stores these headers
    if (name.toLowerCase() !== 'set-cookie') headers[name.toLowerCase()] = value;
  });
  return { status: response.status, headers, text: await response.text() };
}

/**
 * Sends a request and reads the whole response, whatever its status. Don't set `timeoutMs` for a
 * write: the service may still accept a gift after the app has reported an error.
 */
export async function send(
  url: string,
  init: RequestInit,
  { timeoutMs, signal }: { timeoutMs?: number; signal?: AbortSignal },
): Promise<TextResponse> {
  const connection = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let cancel = () => {};

  // a race, because on some phones an aborted `fetch` never rejects
  const aborted = new Promise<never>((_, reject) => {
    const abort = (reason: string) => {
      reject(new HttpError(reason));
      connection.abort();
    };
    cancel = () => abort('The request was cancelled');
    if (timeoutMs) timer = setTimeout(abort, timeoutMs, 'The request timed out');
  });
  signal?.addEventListener('abort', cancel);
  if (signal?.aborted) cancel();

  try {
    return await Promise.race([
      aborted,
      fetch(url, { ...init, signal: connection.signal }).then(readResponse),
    ]);
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', cancel);
  }
}

const parse = (text: string) => {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
};

/** Whether a JSON body is incomplete because the connection was lost. It must not be cached. */
const isCutOff = ({ data }: HttpResponse) => typeof data === 'string' && /^\s*[[{]/.test(data);

export interface HttpRequest {
  url: string;
  method: string;
  headers?: HeaderRecord;
  /** Sent as JSON. */
  data?: unknown;
  signal?: AbortSignal;
}

/** Sends a request. Rejects with an `HttpError` unless the status is 200–299, or 304 for a read. */
export async function request({
  url,
  method,
  headers,
  data,
  signal,
}: HttpRequest): Promise<HttpResponse> {
  const isRead = method === 'GET';
  const hasBody = data !== undefined;
  const init = {
    method,
    headers: mergeHeaders(hasBody && { 'Content-Type': 'application/json' }, headers),
    body: hasBody ? JSON.stringify(data) : undefined,
  };
  const { text, ...head } = await send(url, init, {
    timeoutMs: isRead ? readTimeoutMs : undefined,
    signal,
  });
  const response = { ...head, data: parse(text) };
  const { status } = response;
  const isAccepted = (status >= 200 && status < 300) || (isRead && status === 304);
  if (!isAccepted) throw new HttpError(`The service answered with status ${status}`, response);
  if (isRead && isCutOff(response)) throw new HttpError('Incomplete response');
  return response;
}
