import type { HeaderRecord } from '~/service/headers';

interface FakeAnswer {
  status?: number;
  headers?: HeaderRecord;
  /** Text goes out as it is, anything else as JSON. */
  body?: unknown;
}

interface SentRequest {
  url: string;
  method: string;
  headers: HeaderRecord;
  body?: string;
}

/**
 * For tests: takes the place of the network. `answer` decides what each request gets; while it
 * throws, the device is offline. `sent` holds the requests, oldest first.
 */
export const network = {
  sent: [] as SentRequest[],
  answer: (_request: SentRequest): FakeAnswer | Promise<FakeAnswer> => ({ body: {} }),
  offline(): never {
    throw new TypeError('Network request failed');
  },
};

globalThis.fetch = (async (url: string, { signal, ...init }: RequestInit) => {
  const request = { url, ...init } as SentRequest;
  network.sent.push(request);
  const stopped = new Promise<never>((_, reject) =>
    signal?.addEventListener('abort', () => reject(new Error('stopped'))),
  );
  const {
    status = 200,
    headers,
    body = '',
  } = await Promise.race([network.answer(request), stopped]);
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
