import { type HeaderRecord, mergeHeaders } from './headers';

export interface Answer {
  status: number;
  /** By their names in lower case. */
  headers: HeaderRecord;
  text: string;
}

/** The answer to a request, parsed when it is JSON. */
export type HttpResponse = Omit<Answer, 'text'> & { data: any };

/** A request without a response, or with one whose status nobody accepts. */
export class HttpError extends Error {
  constructor(
    message: string,
    readonly response?: HttpResponse,
  ) {
    super(message);
  }
}

const readPatienceMs = 60_000;

async function readAnswer(response: Response): Promise<Answer> {
  const headers: HeaderRecord = {};
  response.headers.forEach((value, name) => {
    // phones show cookies to scripts, and what scripts see may be stored
    if (name.toLowerCase() !== 'set-cookie') headers[name.toLowerCase()] = value;
  });
  return { status: response.status, headers, text: await response.text() };
}

/**
 * Sends one request and reads all of its answer, whatever the status. With `patienceMs` it gives up
 * where the network is dead. A write never does: a gift that the service still takes must not look
 * failed.
 */
export async function send(
  url: string,
  init: RequestInit,
  { patienceMs, signal }: { patienceMs?: number; signal?: AbortSignal },
): Promise<Answer> {
  const connection = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let cancel = () => {};

  // a race, because not every phone's network layer reports that it was stopped
  const end = new Promise<never>((_, reject) => {
    const endBecause = (reason: string) => {
      reject(new HttpError(reason));
      connection.abort();
    };
    cancel = () => endBecause('The request was cancelled');
    if (patienceMs)
      timer = setTimeout(endBecause, patienceMs, 'The service did not answer in time');
  });
  signal?.addEventListener('abort', cancel);
  if (signal?.aborted) cancel();

  try {
    return await Promise.race([
      end,
      fetch(url, { ...init, signal: connection.signal }).then(readAnswer),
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

/** A document that broke off on the way. It must not pass for an answer, nor be stored as one. */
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
  const { text, ...answer } = await send(url, init, {
    patienceMs: isRead ? readPatienceMs : undefined,
    signal,
  });
  const response = { ...answer, data: parse(text) };
  const { status } = response;
  const isAccepted = (status >= 200 && status < 300) || (isRead && status === 304);
  if (!isAccepted) throw new HttpError(`The service answered with status ${status}`, response);
  if (isRead && isCutOff(response)) throw new HttpError('The answer broke off');
  return response;
}
