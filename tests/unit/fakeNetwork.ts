import type { HeaderRecord } from '~/service/headers';

interface FakeResponse {
  /** Default: 200. */
  status?: number;
  headers?: HeaderRecord;
  /** A string is returned unchanged, anything else as JSON. */
  body?: unknown;
}

interface SentRequest {
  url: string;
  method: string;
  headers: HeaderRecord;
  body?: string;
}

/** Replaces `fetch` in tests that import this file. Each test starts with the defaults. */
export const network = {
  /** All requests, oldest first. */
  sent: [] as SentRequest[],
  /** Returns the response to a request. Set it to `network.offline` to simulate a lost connection. */
  answer: (_request: SentRequest): FakeResponse | Promise<FakeResponse> => ({ body: {} }),
  offline(): never {
    throw new TypeError('Network request failed');
  },
};

globalThis.fetch = (async (url: string, { signal, ...init }: RequestInit) => {
  const request = { url, ...init } as SentRequest;
  network.sent.push(request);
  const aborted = new Promise<never>((_, reject) =>
    signal?.addEventListener('abort', () => reject(new Error('The request was aborted.'))),
  );
  const {
    status = 200,
    headers,
    body = '',
  } = await Promise.race([network.answer(request), aborted]);
  return {
    status,
    headers: new Map(Object.entries(headers ?? {})),
    text: async () => (typeof body === 'string' ? body : JSON.stringify(body)),
  };
}) as unknown as typeof fetch;

beforeEach(() => {
  network.sent = [];
  network.answer = () => ({ body: {} });
});
