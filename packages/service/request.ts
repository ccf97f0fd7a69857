import { type HeaderRecord, mergeHeaders } from './headers';

export interface HttpResponse {
  status: number;
  /** By their names in lower case. */
  headers: HeaderRecord;
  /** Parsed when it is JSON, else the text. */
  data: any;
}

/** A request without a response, or with one whose status nobody accepts. */
export class HttpError extends Error {
  constructor(
    message: string,
    readonly response?: HttpResponse,
  ) {
    super(message);
  }
}

export interface HttpRequest {
  url: string;
  method: string;
  headers?: HeaderRecord;
  /** Sent as JSON. */
  data?: unknown;
  signal?: AbortSignal;
}

/**
 * A read may be tried again, so it gives up where the network is dead. A write never does: a gift
 * that the service still takes must not look failed.
 */
const patienceMs = 60_000;

const parse = (text: string) => {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
};

async function answerOf(response: Response): Promise<HttpResponse> {
  const headers: HeaderRecord = {};
  response.headers.forEach((value, name) => (headers[name.toLowerCase()] = value));
  return { status: response.status, headers, data: parse(await response.text()) };
}

/** Sends one request. Rejects with an `HttpError` unless the status is 200–299, or 304 for a read. */
export async function request({ url, method, headers, data, signal }: HttpRequest) {
  const isRead = method === 'GET';
  const hasBody = data !== undefined;
  const abortion = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let cancel = () => {};

  // the race ends even where the phone's network layer never reports the abortion
  const end = new Promise<never>((_, reject) => {
    const endWith = (reason: string) => () => {
      reject(new HttpError(reason));
      abortion.abort();
    };
    cancel = endWith('The request was cancelled');
    if (isRead) timer = setTimeout(endWith('The service did not answer in time'), patienceMs);
  });
  signal?.addEventListener('abort', cancel);
  if (signal?.aborted) cancel();

  try {
    const sent = fetch(url, {
      method,
      headers: mergeHeaders(hasBody && { 'Content-Type': 'application/json' }, headers),
      body: hasBody ? JSON.stringify(data) : undefined,
      signal: abortion.signal,
    });
    const answer = await Promise.race([sent.then(answerOf), end]);
    const { status } = answer;
    if ((status >= 200 && status < 300) || (isRead && status === 304)) return answer;
    throw new HttpError(`The service answered with status ${status}`, answer);
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', cancel);
  }
}
