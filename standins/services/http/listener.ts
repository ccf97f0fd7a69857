import type { IncomingMessage, RequestListener, ServerResponse } from 'node:http';

import { createControl, freshState, type LoggedRequest } from '../control/control.ts';
import { answerThroughFault, takeFault } from '../control/faults.ts';
import { type Claims, readToken } from '../token.ts';
import { originOf } from './origin.ts';
import { Refusal } from './refusal.ts';
import { createRouter } from './router.ts';
import { send, sendPreflight } from './send.ts';
import { type Answer, errorAnswer, type Service } from './service.ts';

const longestLog = 10_000;

/** Answers requests to the services and to the control door, over one fresh state. */
export function createRequestListener(services: Service[]): RequestListener {
  const state = freshState();
  const controlRouter = createRouter([createControl(state)]);
  const router = createRouter(services);

  async function respond(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const method = request.method ?? 'GET';
    const { pathname: path, searchParams: query } = new URL(`http://host${request.url}`);
    if (method === 'OPTIONS') {
      sendPreflight(request, response, router.serviceAt(path));
      return;
    }
    const body = await readBody(request);
    const isControl = path.startsWith('/_control/');
    const { find } = isControl ? controlRouter : router;

    const answer = (): Answer => {
      try {
        const { service, handler, params } = find(method, path);
        const caller = readCaller(service, request.headers.authorization);
        return handler({
          origin: originOf(request),
          params,
          query,
          headers: request.headers,
          body,
          caller,
          data: state.data,
        });
      } catch (error) {
        if (error instanceof Refusal)
          return errorAnswer(error.status, error.message, error.headers);
        console.error(`${method} ${request.url} failed:`, error);
        return errorAnswer(500, String(error));
      }
    };
    if (isControl) {
      send(request, response, answer());
      return;
    }

    const entry: LoggedRequest = {
      at: new Date().toISOString(),
      method,
      path,
      query: toRecord(query),
      headers: request.headers,
      body,
      status: null,
    };
    state.log.push(entry);
    if (state.log.length > longestLog) state.log.shift();

    const fault = takeFault(state.faults, method, path);
    const outcome = fault ? await answerThroughFault(fault, answer) : answer();
    if (outcome === 'drop') {
      entry.status = 0;
      request.socket.destroy();
    } else {
      entry.status = send(request, response, outcome, router.serviceAt(path));
    }
  }

  return (request, response) => {
    respond(request, response).catch(() => request.socket.destroy()); // the caller hung up
  };
}

/** JSON comes back parsed, anything else as text, and an empty body as null. */
async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  const text = Buffer.concat(chunks).toString();
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

function readCaller(service: Service, authorization = ''): Claims | undefined {
  if (!service.token) return undefined;
  const token = authorization.replace(/^Bearer\b\s*/i, '');
  if (!token && service.token === 'optional') return undefined;

  const claims = readToken(token);
  if (!claims?.apps)
    // a refresh token has none, and opens nothing
    throw new Refusal(
      401,
      token ? 'The token is not valid or has expired.' : 'This needs a token.',
    );
  return claims;
}

function toRecord(query: URLSearchParams): LoggedRequest['query'] {
  return Object.fromEntries(
    [...new Set(query.keys())].map(name => {
      const values = query.getAll(name);
      return [name, values.length > 1 ? values : values[0]];
    }),
  );
}
