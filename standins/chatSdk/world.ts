import settings from '#settings';

const address = `${settings.hosts.dev.coreApi}/chat-client`;

/** An error of the chat service, with the message that the SDK gives. */
/** The SDK's codes for "not authorized" and "not found". */
const codes: Record<number, number> = { 403: 400108, 404: 400201 };

export class ChatError extends Error {
  readonly code: number | undefined;

  constructor(
    message: string,
    readonly status = 0,
  ) {
    super(message);
    this.code = codes[status];
  }
}

/** Sends a request, for example about one channel, and returns the JSON of the response. */
export type ChannelRequest = (method: string, path: string, body?: object) => Promise<any>;

export interface Session {
  token: string;
  /** The id of the open stream. */
  connection?: string;
}

/** Sends a request to the stand-in services, which play the chat service. */
export async function request(
  { token, connection = '' }: Session,
  method: string,
  path: string,
  { body, signal }: { body?: object; signal?: AbortSignal } = {},
): Promise<Response> {
  const response = await fetch(address + path, {
    method,
    headers: { authorization: `Bearer ${token}`, 'chat-connection': connection },
    body: body && JSON.stringify(body),
    signal,
  }).catch(() => {
    throw new ChatError('There was a network error.');
  });
  if (response.ok) return response;
  const { errors } = await response.json().catch(() => ({}));
  throw new ChatError(errors?.[0]?.detail ?? 'The request failed.', response.status);
}

/** Calls back with each event of a stream. Returns when the stream ends. */
export async function readEvents(response: Response, onEvent: (event: any) => void) {
  const reader = response.body!.pipeThrough(new TextDecoderStream()).getReader();
  let text = '';
  for (;;) {
    const { done, value } = await reader.read();
    if (done) return;
    const lines = (text + value).split('\n');
    text = lines.pop()!;
    for (const line of lines) onEvent(JSON.parse(line));
  }
}
