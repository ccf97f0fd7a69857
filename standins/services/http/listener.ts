/*
 * Turns raw HTTP requests into handler calls and sends what the handlers return. All requests to
 * one listener share its state, messenger and two routers, one for the control API and one for the
 * services. Preflights and message connections are answered first, and then the body is read.
 * Routing, the token check and the handler run together in `getResponse`, which turns their errors
 * into responses. Requests to services are also logged and may meet a fault before the answer goes
 * out.
 */
import type { IncomingMessage, RequestListener, ServerResponse } from 'node:http';

import { createControl, createState, type LoggedRequest } from '../control/control.ts';
import { applyFault, takeFault } from '../control/faults.ts';
import { createMessenger } from '../control/messages.ts';
import { type Claims, readToken } from '../token.ts';
import { corsHeaders } from './cors.ts';
import { HttpError } from './http-error.ts';
import { originOf } from './origin.ts';
import { createRouter } from './router.ts';
import { openStream, send, sendPreflight } from './send.ts';
import { errorResponse, type Service, type ServiceResponse } from './service.ts';

const maxLogLength = 10_000;

/** Handles the requests to all services and to the control API. Each listener has its own state. */
export function createRequestListener(services: Service[]): RequestListener {
  const { connect, sendMessage } = createMessenger();
  const state = createState(sendMessage);
  const controlRouter = createRouter([createControl(state, sendMessage)]);
  const router = createRouter(services);

  async function respond(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const method = request.method ?? 'GET';
    // `request.url` holds just the path and the query, so a fixed host is put in front to make it
    // parseable. That host isn't used afterwards.
    const { pathname: path, searchParams: query } = new URL(`http://host${request.url}`);
    // Preflights return before the log and the faults, so they leave no entry there and use up no
    // fault.
    if (method === 'OPTIONS') {
      sendPreflight(request, response, router.serviceAt(path));
      return;
    }
    if (path === '/_control/messages') {
      connect(request, response);
      return;
    }
    const body = await readBody(request);
    const isControl = path.startsWith('/_control/');
    const { find } = isControl ? controlRouter : router;

    // Faults receive this function uncalled, so `applyFault` controls whether and when the handler
    // runs.
    const getResponse = (): ServiceResponse => {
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
          chat: state.chat,
          sendMessage,
        });
      } catch (error) {
        // Covers the 404 and 405 of `find`, the 401 of `readCaller` and whatever a handler throws
        // on purpose. Other errors are unexpected: they go to the console and become a 500.
        if (error instanceof HttpError)
          return errorResponse(error.status, error.message, error.headers);
        console.error(`${method} ${request.url} failed:`, error);
        return errorResponse(500, String(error));
      }
    };
    // Control requests stop here, so reading the log doesn't add to it and a fault can't block the
    // control API.
    if (isControl) {
      send(request, response, getResponse());
      return;
    }

    const entry: LoggedRequest = {
      at: new Date().toISOString(),
      method,
      path,
      query: toRecord(query),
      headers: request.headers,
      body: Buffer.isBuffer(body) ? `${body.length} bytes` : body,
      status: null,
    };
    // Logged before the fault is applied, so a request that is still waiting already shows up,
    // with the status null. The same object gets its status later: 0 means that no complete
    // response was sent.
    state.log.push(entry);
    if (state.log.length > maxLogLength) state.log.shift();

    const fault = takeFault(state.faults, method, path);
    const result = fault ? await applyFault(fault, getResponse) : getResponse();
    if (result === 'drop') {
      entry.status = 0;
      request.socket.destroy();
    } else if (result === 'cut off') {
      entry.status = 0;
      // without any headers, browsers would send the request again by themselves
      response.writeHead(200, { ...corsHeaders(request), 'content-length': 1 }).flushHeaders();
      // Unlike `destroy`, this first flushes the headers already written. They promise one byte
      // that doesn't come, so the client sees a response that breaks off.
      request.socket.destroySoon();
    } else if (result.stream) {
      openStream(request, response, 'application/x-ndjson');
      entry.status = 200;
      result.stream(response);
    } else {
      entry.status = send(request, response, result, router.serviceAt(path));
    }
  }

  return (request, response) => {
    respond(request, response).catch(() => request.socket.destroy()); // the client has disconnected
  };
}

/** Returns parsed JSON, or the text if it isn't JSON, or null for an empty body. Pictures stay bytes. */
async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  if (request.headers['content-type']?.startsWith('image/')) return Buffer.concat(chunks);
  // Decoded after joining, because a chunk may end in the middle of a multi-byte character.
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
  // `Bearer abc` becomes `abc`, and a bare `Bearer` counts as no token. With an optional token,
  // that means an anonymous request, but a token that is present must still be valid.
  const token = authorization.replace(/^Bearer\b\s*/i, '');
  if (!token && service.token === 'optional') return undefined;

  const claims = readToken(token);
  // only access tokens have `apps`: a refresh token doesn't authorise a request
  if (!claims?.apps)
    throw new HttpError(
      401,
      token ? 'The token is invalid or has expired.' : 'This service needs an access token.',
    );
  return claims;
}

function toRecord(query: URLSearchParams): LoggedRequest['query'] {
  // Repeated parameters become a list: `a=1&a=2&b=3` gives `a` the values 1 and 2, and `b` the
  // single text 3.
  return Object.fromEntries(
    [...new Set(query.keys())].map(name => {
      const values = query.getAll(name);
      return [name, values.length > 1 ? values : values[0]];
    }),
  );
}
